#pragma once
#include "collection/small_card_cell.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

// Shows the copies of a card side by side, so that the user can view or select them.
class ConsolidatedCardsView : public PopUpView, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, titleText)
  PART(TableView, tableView)
  PART(QQuickItem, warningTextObject)  // tells the user that some copies are hidden

 public:
  ConsolidatedCardsView() : PopUpView(BackPriority::Copies) {}

  // Loads the copies of the card, then opens the view. If `isPicking` is set, hides copies in the vault and
  // copies locked by anything other than the trade being edited.
  static void Open(const Card& card, const CardContext& context, bool isPicking);
  static ConsolidatedCardsView* Open(const std::vector<Card>& cards, const QString& title,
                                     const CardContext& context = {});

  // These functions forward the selection to the list that opened this view. OnSelectCell() passes nullptr as
  // the cell, because the list may have reused the original cell for another card.
  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell*, const Card& copy, bool isCellSelected) override;

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Card, SmallCardCell> items;
  CardContext context;
  QPointer<QObject> list;  // the list that receives the selection
};
