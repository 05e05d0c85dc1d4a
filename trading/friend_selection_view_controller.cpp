#include "trading/friend_selection_view_controller.h"

#include "api/api_handler.h"
#include "shell/analytics_manager.h"
#include "shell/navigation/ui_manager.h"
#include "trading/trade_match_create_handler.h"

void FriendCell::Load(const UserDetailsResponseModel& user) {
  BidUser = user;
  Show(user, user.team_id, user.score.cards);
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
  friends.Show(newTableView, [](FriendCell* cell, UserDetailsResponseModel& user) { cell->Load(user); });
  friends.Restart();
}
