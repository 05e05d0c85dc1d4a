#include "social/social_friend_item.h"

#include "account/other_user_profile_view.h"
#include "shell/game_manager.h"
#include "social/chathandler.h"
#include "social/social_user_table_view.h"

void SocialFriendItem::Load(const UserDetailsResponseModel& user, SocialUserTableView* list) {
  _model = user;
  _currentItem = list;
  userNameText->SetText(Markup::Escape(user.nick_name));
  GameManager::GetInstance()->GetProfilePic(user.profile_picture, false, user.nick_name,
                                            {this, [this, id = user.user_id](const Sprite& face) {
                                               if (id == _model.user_id) profilePic->SetSprite(face);
                                             }});
}

void SocialFriendItem::chatButtonAction() { Chathandler::OpenPrivate(_model); }
void SocialFriendItem::TapAction() { OtherUserProfileView::Open(_model); }
