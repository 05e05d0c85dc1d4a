#pragma once
#include "collection/small_card_cell.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

// Shows single copies side by side: either a user's copies of one card, to view or select them, or the cards
// of a pack.
class ConsolidatedCardsView : public PopUpView, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, titleText)
  PART(TableView, tableView)
  PART(QQuickItem, warningTextObject)  // says that some copies are hidden
  PART(QQuickItem, noDataObject)

 public:
  ConsolidatedCardsView() : PopUpView(BackPriority::Copies) {}

  // Loads the copies of the card, and then opens the view. If `isPicking` is set, it shows only copies that
  // can be offered: unlocked ones, and those in the trade that the user is changing.
  static void Open(const Card& card, const CardContext& context, bool isPicking);
  static ConsolidatedCardsView* Open(const std::vector<Card>& cards, const QString& title,
                                     const CardContext& context = {});

  // These functions forward the selection to the list that opened this view. They pass nullptr as the cell,
  // because the list's cell may show another card by now.
  bool CanSelectCell(TableViewCell*) override;
  void OnSelectCell(TableViewCell*, const Card& copy, bool isCellSelected) override;

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Card, SmallCardCell> items;
  CardContext context;
  QPointer<QObject> list;  // the list that receives the selection
};
