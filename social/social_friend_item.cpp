#include "social/social_friend_item.h"

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat.h"
#include "shell/game_manager.h"
#include "social/chathandler.h"
#include "social/social_user_table_view.h"
#include "social/social_view.h"

static QString HighlightedNickName(const QString& nickName) {
  return "<color=#FFC300FF>" + Markup::Escape(nickName) + "</color>";
}

void SocialFriendItem::Load(const UserDetailsResponseModel& user, SocialUserTableView* list) {
  if (user.user_id != _model.user_id) movable->CloseInstantly();
  _model = user;
  _currentItem = list;
  userNameText = Markup::Escape(user.nick_name);
  teamText = Markup::Escape(user.fav_team);
  emit changed();
  profilePic->Load(user.profile_picture, user.nick_name);
}

// The button actions below update the list, not this cell, because the cell may show a different user by the
// time the server replies.

void SocialFriendItem::FollowButtonAction() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  const auto answered = [list = _currentItem, user = _model](bool success) {
    if (!success) return;
    Inform("Follow", "YOU ARE NOW FOLLOWING " + HighlightedNickName(user.nick_name));
    list->followOrUnfollowUser(user.user_id, true);
  };
  APIHandler::GetInstance()->FollowUser(_model.user_id, WithScreenBlocked(_currentItem, answered));
}

void SocialFriendItem::UnFollowButtonAction() {
  AskToConfirm("Unfollow", "YOU ARE ABOUT TO UNFOLLOW %1", [list = _currentItem, id = _model.user_id] {
    const auto answered = [=](bool success) {
      if (success) list->followOrUnfollowUser(id, false);
    };
    APIHandler::GetInstance()->UnfollowUser(id, WithScreenBlocked(list, answered));
  });
}

void SocialFriendItem::BlockButtonAction() {
  const QString question =
      "Would you like to Block %1 ?\nThis also deletes your chat and ends your trades with them.";
  AskToConfirm("SOCIAL", question, [list = _currentItem, id = _model.user_id] {
    const auto answered = [=](bool success) {
      if (!success) return;
      list->RemoveUser(id);
      if (SocialView* screen = SocialView::Get()) screen->AddBlockedUser(id);
      AnalyticsManager::FireAnalyticsEvent("BlockOrUnBlock", {{"Action", "Block"}});
      Chat::DeleteChatHistory(id);
    };
    APIHandler::GetInstance()->BlockUser(id, WithScreenBlocked(list, answered));
  });
}

void SocialFriendItem::AskToConfirm(const QString& title, const QString& question,
                                    std::function<void()> confirmed) {
  Confirm(title, question.arg(HighlightedNickName(_model.nick_name)), {"CANCEL", "OK"},
          {_currentItem, std::move(confirmed)});
}

void SocialFriendItem::chatButtonAction() { Chathandler::OpenPrivate(_model); }

void SocialFriendItem::TapAction() {
  const auto followed = [list = _currentItem, id = _model.user_id](bool follow) {
    list->followOrUnfollowUser(id, follow);
  };
  OtherUserProfileView::Open(_model, {_currentItem, followed});
}
