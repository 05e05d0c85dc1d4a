#include "trading/friend_selection_view_controller.h"

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "trading/trade_match_create_handler.h"

void FriendCell::Load(const UserDetailsResponseModel& user) {
  BidUser = user;
  username->SetText(Markup::Escape(user.nick_name.toUpper()));
  playerCards->SetText(CardsText(user.score.cards));
  picture->Load(user.profile_picture, user.nick_name);
  teamLogo->SetSprite({});
  GameManager::GetInstance()->GetTeamLogo(user.team_id, {this, [this, id = user.user_id](const Sprite& logo) {
                                                           if (id == BidUser.user_id)
                                                             teamLogo->SetSprite(logo);
                                                         }});
}

QString FriendCell::CardsText(int count) {
  return count < 1'000'000 ? QString::number(count) : QString("%L1 M").arg((count + 500'000) / 1'000'000);
}

void FriendCell::OnSelectCell() { TradeMatchCreateHandler::OpenForFriend(BidUser.user_id); }

void FriendSelectionViewContoller::Open() {
  UIManager::Instance()->CreateSubScreen<FriendSelectionViewContoller>("Prefabs/Views/FriendSelectionPanel");
}

void FriendSelectionViewContoller::OnFirstActive() {
  constexpr int MAX_LIMIT = 100;
  AnalyticsManager::FirePage("TRADE_DIRECT_FRND");
  friends.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<UserDetailsResponseModel>& users, auto&&...) {
      page.Answer(success, users, users.size() >= MAX_LIMIT);
    };
    APIHandler::GetInstance()->GetFriendsList(QString::number(page.number), QString::number(MAX_LIMIT), "",
                                              {this, answer});
  };
  friends.Show(
      newTableView, [](FriendCell* cell, UserDetailsResponseModel& user, int) { cell->Load(user); },
      noMatchFound);
  friends.Restart();
}
