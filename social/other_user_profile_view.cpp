#include "social/other_user_profile_view.h"

#include "api/api_handler.h"
#include "api/home_module.h"
#include "api/me.h"
#include "api/models/filter_body.h"
#include "api/models/home.h"
#include "collection/distinct.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/find_module.h"
#include "shell/game_manager.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/navigation/ui_manager.h"
#include "social/chathandler.h"
#include "trading/trade_match_create_handler.h"

namespace {

constexpr size_t MAX_PAGE_CARDS = 60;

}  // namespace

SocialFriendType RelationAfter(bool follow, SocialFriendType oldRelation) {
  using enum SocialFriendType;
  if (oldRelation == None || oldRelation == Following) return follow ? Following : None;
  if (oldRelation == Follower || oldRelation == Friend) return follow ? Friend : Follower;
  return oldRelation;
}

void OtherUserProfileView::OnCreated() {
  teamLogo->setVisible(false);
  cards.fetch = [this](const Page& page) {
    currentList == Tradable ? GetCardsList(page) : GetWishListCards(page);
  };
  cards.keep = [this](const Card& card) {
    if (currentList == Tradable) return !card.keep_safe;
    return !card.lock_status && !IsAmong(cards.items, card, DistinctCardComparer);
  };
  const auto show = [](SmallCardCell* cell, Card& card, int index) {
    cell->LoadNew(card, index, {.bottomPanelHide = true});
  };
  cards.Show(tableView, show);
}

void OtherUserProfileView::SetView(const UserDetailsResponseModel& user, Callback<bool> followed) {
  UpdateUserDetails(user);
  SetView(user.user_id, std::move(followed));
}

void OtherUserProfileView::SetView(const QString& userId, Callback<bool> followed) {
  AnalyticsManager::FirePage("OTHER_USERPROFILE");
  user_id = userId;
  followButtonAction = std::move(followed);
  ShowcaseButtonAction();
}

void OtherUserProfileView::UpdateUserDetails(const UserDetailsResponseModel& user) {
  _model = user;
  SetStatus(SocialFriendType(user.relation));
  playerNameText = Markup::Escape(user.nick_name);
  cardsCountText = QString::number(user.score.cards);
  teamNameText = Markup::Escape(user.fav_team);
  tradeCountText = QString::number(user.score.trades);
  achievementCountText = QString::number(user.badge_count);
  emit changed();
  GameManager* game = GameManager::GetInstance();
  game->GetTeamLogo(user.team_id, {this, [this](const Sprite& logo) {
                                     teamLogo->SetSprite(logo);
                                     teamLogo->setVisible(!logo.IsNull());
                                   }});
  game->GetProfilePic(user.profile_picture, false, user.nick_name,
                      {this, [this](const Sprite& face) { profilePic->SetSprite(face); }});
}

void OtherUserProfileView::SetStatus(SocialFriendType type) {
  _type = type;
  switch (type) {
    case SocialFriendType::None:
    case SocialFriendType::Follower:
      followButtonText = "FOLLOW";
      break;
    case SocialFriendType::Friend:
      followButtonText = "FRIEND";
      break;
    case SocialFriendType::Following:
      followButtonText = "FOLLOWING";
      break;
    case SocialFriendType::Block:
      followButtonText = "UNBLOCK";
      break;
  }
  emit changed();
}

// The showcase request needs the other user's level, so their record is loaded first. If that fails, the
// record passed to Open() is used. If there is none, the list shows its RELOAD button.
void OtherUserProfileView::ShowcaseButtonAction() {
  showcaseTable->Load([this](const ShowcaseTableView::Page& page) {
    if (isUpToDate) return GetShowcase(page);
    const auto show = [=, this](const UserDetailsResponseModel* user) {
      isUpToDate = user;
      if (user) UpdateUserDetails(*user);
      _model ? GetShowcase(page) : page.Answer(false, {}, false);
    };
    APIHandler::GetInstance()->GetUserForId(user_id, {this, show});
  });
}

void OtherUserProfileView::GetShowcase(const ShowcaseTableView::Page& page) {
  FilterBody filter;
  filter.attributes.level = _model->score.level;
  const auto answer = [page](bool success, const std::vector<Card>& shown) {
    page.Answer(success, shown, false);
  };
  APIHandler::GetInstance()->GetOtherUserShowcaseCards(user_id, filter, {this, answer});
}

void OtherUserProfileView::OpenList(List list) {
  currentList = list;
  cards.Clear();
  cards.Restart();
}

void OtherUserProfileView::GetCardsList(const Page& page) {
  FilterBody filter;
  filter.attributes.from_trade = true;
  filter.attributes.lock_type = QStringList{"trade", "auction", "contest", "bid"};
  APIHandler::GetInstance()->GetFriendAllCards(
      filter, user_id, page.number,
      {this, [page](bool success, const std::vector<Card>& list, const QString&, bool isMore) {
         page.Answer(success, list, isMore);
       }});
}

void OtherUserProfileView::GetWishListCards(const Page& page) {
  APIHandler::GetInstance()->GetFriendAllWishlistCards(
      user_id, page.last ? page.last->created_date_time : "0",
      {this, [=](bool success, const std::vector<Card>& list) {
         page.Answer(success, list, list.size() >= MAX_PAGE_CARDS);
       }});
}

void OtherUserProfileView::FollowButtonAction() {
  if (_type == SocialFriendType::Block) {
    const auto answered = [this](bool success) {
      if (success) SetStatus(SocialFriendType::None);
    };
    return APIHandler::GetInstance()->UnBlockUser(user_id, WithScreenBlocked(this, answered));
  }
  if (_type == SocialFriendType::None || _type == SocialFriendType::Follower) {
    GameManager* game = GameManager::GetInstance();
    return game->IsRegisteredUser() ? Follow(true) : game->CreateOnboardingAlert();
  }
  Confirm("UNFOLLOW", "Would you like to Unfollow User ?", {"CANCEL", "OK"},
          {this, [this] { Follow(false); }});
}

void OtherUserProfileView::Follow(bool follow) {
  const auto answered = [=, this](bool success) {
    if (!success) return;
    SetStatus(RelationAfter(follow, _type));
    if (follow) {
      if (_type == SocialFriendType::Friend) {
        followButtonText = "FRIENDS";
        emit changed();
      }
      Inform("FOLLOW", "You Have Successfully Followed  " + playerNameText);
    }
    followButtonAction(follow);
  };
  APIHandler* api = APIHandler::GetInstance();
  follow ? api->FollowUser(user_id, WithScreenBlocked(this, answered))
         : api->UnfollowUser(user_id, WithScreenBlocked(this, answered));
}

void OtherUserProfileView::chatButtonAction() {
  if (_model) Chathandler::OpenPrivate(*_model);
}

void OtherUserProfileView::OnTradeButtonAction() {
  const auto open = [this](const Modules* trade) {
    if (trade && trade->isLocked)
      return Inform("Information", QString("TRADE MODULE WILL BE UNLOCK AT %1").arg(trade->level));
    if (Me().score.cards <= 0) return Inform("INFORMATION", "No cards are available to create trade");
    TradeMatchCreateHandler::OpenForFriend(user_id);
  };
  FindModule(HomeModule::Trading, {this, open});
}

void OtherUserProfileView::OnInfoButtonAction() { PopUpView::Open("Prefabs/Album/CardsInfoPanel"); }
