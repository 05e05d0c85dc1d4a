#pragma once
#include "collection/small_card_cell.h"
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"

// A grid of cards with a field to search them, in step with what is done to its cards elsewhere. Whoever
// shows it says where its cards come from, and when it is to begin:
//
//   list->Fill([this](const CardList::Page& page) { … list->Keyword() … });
//   list->BeginAnew();
class CardList : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardListBase)
  PART(InputField, searchInputField)
  PART(TableView, tableView)
  PART(QQuickItem, noDataObject)

 public:
  using Cards = std::vector<Card>;
  using Page = GridAdapter<Card, SmallCardCell>::Page;

  void Fill(std::function<void(const Page&)> fetch, ECopies holds = ECopies::All);
  // Its cards are picked; each is shown as `mark` gives it back.
  void Pick(const CardUse& what, std::function<Card(const Card&)> mark);
  void BeginAnew();  // without a search
  void Restart() { cards.Restart(); }
  void Clear() { cards.Clear(); }
  void Refresh() { cards.Refresh(); }
  SmallCardCell* CellOf(const Card& card) const;  // none while it isn't seen
  bool IsEmpty() const { return cards.items.empty(); }
  const QString& Keyword() const { return keyword; }

 protected:
  void OnCreated() override;

 private:
  void OnSearchEnter();

  GridAdapter<Card, SmallCardCell> cards;  // each design once
  CardUse use;
  std::function<Card(const Card&)> marked;  // unset: as they are
  QString keyword;
};
