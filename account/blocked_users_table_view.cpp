#include "account/blocked_users_table_view.h"

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/busy_indicator.h"

void BlockedUserItem::Load(const BlockedUserDetails& user, BlockedUsersTableView* owner) {
  details = user;
  blockedUsersTableView = owner;
  nickNameText->SetText(Markup::Escape(user.nick_name));
  profile_Pic->Load(user.profile_picture, user.nick_name);
}

void BlockedUserItem::OnUnBlockTapAction() {
  const auto answered = [owner = blockedUsersTableView, user = details](bool success) {
    if (success) owner->RemoveItem(user);
  };
  APIHandler::GetInstance()->UnBlockUser(details.user_id, WithScreenBlocked(blockedUsersTableView, answered));
}

void BlockedUsersTableView::OnFirstActive() {
  items.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<BlockedUserDetails>& users) {
      page.Answer(success, users, false);
    };
    APIHandler::GetInstance()->GetBlockedUsers("", "100", "0", {this, answer});
  };
  items.Show(tableView, [this](BlockedUserItem* row, BlockedUserDetails& user) { row->Load(user, this); });
  items.Restart();
}

void BlockedUsersTableView::RemoveItem(const BlockedUserDetails& user) {
  std::erase_if(items.items, [&](const BlockedUserDetails& other) { return other.user_id == user.user_id; });
  items.Refresh();
}
