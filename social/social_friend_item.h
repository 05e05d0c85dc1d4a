#pragma once
#include "engine/label.h"
#include "shell/ui/swipe_row.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"
#include "social/other_user_profile_view.h"

class SocialUserTableView;

// A row in a list of users, with buttons to follow, block or chat with the user.
class SocialFriendItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(SwipeRow, movable)
  PART(UserPicture, profilePic)
  PART(Label, userNameText)
  PART(Label, teamText)
  PART(QQuickItem, followObject)
  PART(QQuickItem, friendObject)
  PART(QQuickItem, followingObject)
 public:
  using TableViewCell::TableViewCell;
  void Load(const UserDetailsResponseModel& user, SocialUserTableView* list);
  Q_INVOKABLE void FollowButtonAction();
  Q_INVOKABLE void UnFollowButtonAction();
  Q_INVOKABLE void BlockButtonAction();
  Q_INVOKABLE void chatButtonAction();
  Q_INVOKABLE void TapAction();

 private:
  void AskToConfirm(const QString& title, const QString& question, std::function<void()> confirmed);
  UserDetailsResponseModel _model;
  QPointer<SocialUserTableView> _currentItem;
};
