#pragma once
#include "collection/small_card_cell.h"
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"

// A grid of cards with a search field. It updates itself when the user marks one of its cards elsewhere, for
// example by adding it to the wishlist. Set a function that loads the cards, and then load the first page:
//
//   list->SetFetch([this](const CardList::Page& page) { … list->Keyword() … });
//   list->ResetSearch();
class CardList : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardListBase)
  PART(InputField, searchInputField)
  PART(TableView, tableView)

 public:
  using Cards = std::vector<Card>;
  using Page = GridAdapter<Card, SmallCardCell>::Page;

  void SetFetch(std::function<void(const Page&)> fetch, ECopies shownCopies = ECopies::All);
  // Lets the user select cards. `mark` returns each card as it should be displayed, for example with a check
  // mark.
  void EnableSelection(const CardContext& selectionContext, std::function<Card(const Card&)> mark);
  void ResetSearch();  // clears the search text and reloads the list
  void Restart() { cards.Restart(); }
  void RestartAtTop() { cards.RestartAtTop(); }
  void Clear() { cards.Clear(); }
  void Refresh() { cards.Refresh(); }
  SmallCardCell* CellOf(const Card& card) const;  // nullptr if the card isn't visible
  bool IsEmpty() const { return cards.items.empty(); }
  const QString& Keyword() const { return keyword; }

 protected:
  void OnCreated() override;

 private:
  void OnSearchEnter();

  GridAdapter<Card, SmallCardCell> cards;  // one entry per card design, not per copy
  CardContext context;
  // returns each card as it should be displayed, for example with a check mark; if unset, cards are displayed
  // unchanged
  std::function<Card(const Card&)> markCard;
  QString keyword;
};
