#include "collection/starred_panel.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/filter_body.h"
#include "shell/game_manager.h"
#include "shell/navigation/pop_up_view.h"

void StarredPanel::OnCreated() {
  wishlistCardsTableViewPanel->SetFetch([this](const CardList::Page& page) { WishListAPI(page); },
                                        ECopies::Wished);
  keepsafeCardsTableViewPanel->SetFetch([this](const CardList::Page& page) { KeepsafeAPI(page); },
                                        ECopies::Vault);
  tabBarAnimationHandler->SetTabAction(
      kTabs, {this, [this](int tab) {
                (tab == Vault ? keepsafeCardsTableViewPanel : wishlistCardsTableViewPanel)->ResetSearch();
              }});
  // Reloads the visible list, because the server removes cards from the wishlist once the user gets them.
  GameManager::GetInstance()->OnNewCards.Listen(
      {this, [this] {
         for (CardList* list : {wishlistCardsTableViewPanel, keepsafeCardsTableViewPanel})
           if (list->isVisible()) list->Restart();
       }});
}

void StarredPanel::WishListAPI(const CardList::Page& page) {
  const auto answer = [page](bool success, CardList::Cards cards, bool isMore) {
    for (Card& card : cards) {
      card.wishIt = true;
      // For cards on the wishlist, the server sends the date when the card was added to the list. Clear it,
      // or the card would be marked as new.
      card.created_date_time.clear();
    }
    page.Answer(success, cards, isMore);
  };
  APIHandler::GetInstance()->GetAllWishlistCard(page.number + 1, wishlistCardsTableViewPanel->Keyword(),
                                                {this, answer});
}

void StarredPanel::KeepsafeAPI(const CardList::Page& page) {
  FilterBody filter;
  filter.attributes.level = Me().score.level;
  filter.attributes.keyword = keepsafeCardsTableViewPanel->Keyword();
  const auto answer = [page](bool success, CardList::Cards cards, bool, bool isMore) {
    for (Card& card : cards) {
      card.haveIt = true;
      card.card_ids = card.keep_safe_card_ids;  // leaves out copies that aren't in the vault
    }
    page.Answer(success, cards, isMore);
  };
  APIHandler::GetInstance()->GetAllKeepsafeCards(page.number, filter, {this, answer});
}

void StarredPanel::OnInfoButtonAction() { PopUpView::Open("Prefabs/Album/CardsInfoPanel"); }
