#pragma once
#include "collection/small_card_cell.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

// Single copies side by side: those that a player has of one card, to look at one of them or to pick just the
// ones that he gives away; or the cards of a pack.
class ConsolidatedCardsView : public PopUpView, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, titleText)
  PART(TableView, tableView)
  PART(QQuickItem, warningTextObject)  // some copies are left out
  PART(QQuickItem, noDataObject)

 public:
  ConsolidatedCardsView() : PopUpView(BackOrder::Copies) {}

  // Asks for the copies first. Picking offers only those that are free, or in the trade that is revised.
  static void Open(const Card& card, const CardUse& use, bool isPicking);
  static ConsolidatedCardsView* Open(const std::vector<Card>& cards, const QString& title,
                                     const CardUse& use = {});

  // A pick is handed on to the list, without a cell: by now that may show another card.
  bool CanSelectCell(TableViewCell*) override;
  void OnSelectCell(TableViewCell*, const Card& copy, bool isCellSelected) override;

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Card, SmallCardCell> items;
  CardUse use;
  QPointer<QObject> list;  // that picks
};
