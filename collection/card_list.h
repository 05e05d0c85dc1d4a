#pragma once
#include "collection/small_card_cell.h"
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"

// A grid of cards with a field to search them. Whoever shows it says where its cards come from:
//
//   list->cards.fetch = [this](const CardList::Page& page) { … list->Keyword() … };
//   list->cards.Restart();
class CardList : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardListBase)
  PART(InputField, searchInputField)
  PART(TableView, tableView)
  PART(QQuickItem, noDataObject)

 public:
  using Cards = GridAdapter<Card, SmallCardCell>;
  using Page = Cards::Page;

  Cards cards;  // each design once
  CardUse use;
  const QString& Keyword() const { return keyword; }
  // From the first page on, and without a search.
  void BeginAnew();

 protected:
  void OnCreated() override;

 private:
  void OnSearchEnter();
  QString keyword;
};
