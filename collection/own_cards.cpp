#include "collection/own_cards.h"

#include "api/api_handler.h"
#include "shell/game_manager.h"

static void FetchOwn(const FilterBody& filter, const CardList::Page& page) {
  GetOwnCards(filter, page.number, page.Answer);
}

CardSource OwnCards() {
  const auto albums = [](Callback<const std::vector<Album>*> callback) {
    const std::vector<Album>& known = GameManager::GetInstance()->albums;
    known.empty() ? GameManager::GetInstance()->GetAlbum(callback) : callback(&known);
  };
  return {.cards = FetchOwn, .albums = albums};
}

CardSource OwnCardsIn(const NewGroup& subCollection) {
  const auto cards = [subCollection](FilterBody filter, const CardList::Page& page) {
    filter.attributes.collections = subCollection.collection_id;
    filter.attributes.groups = QStringList(subCollection._id);
    FetchOwn(filter, page);
  };
  return {.filter = FilterType::Collection, .cards = cards};
}

CardSource CaughtCards() {
  const auto cards = [](FilterBody filter, const CardList::Page& page) {
    filter.attributes.src_typ = "card_hunter";
    filter.attributes.albumNames.clear();
    FetchOwn(filter, page);
  };
  return {.filter = FilterType::CardHunter, .module = "CardHunter", .cards = cards};
}

void GetOwnCards(FilterBody filter, int page, Callback<bool, const CardList::Cards&, bool> callback) {
  const auto answer = [callback](bool success, const QString&, CardList::Cards cards, bool isMore) {
    for (Card& card : cards) card.haveIt = true;
    callback(success, cards, isMore);
  };
  APIHandler::GetInstance()->GetAllUserCardMetas(filter, page, {callback.Owner(), answer});
}
