#pragma once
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
  Q_PROPERTY(QString userNameText MEMBER userNameText NOTIFY changed)  // escaped
  Q_PROPERTY(QString teamText MEMBER teamText NOTIFY changed)          // escaped
  Q_PROPERTY(bool isFriend READ IsFriend NOTIFY changed)
  Q_PROPERTY(bool isFollowing READ IsFollowing NOTIFY changed)  // without being followed back
  Q_PROPERTY(bool canFollow READ CanFollow NOTIFY changed)

 public:
  using TableViewCell::TableViewCell;
  void Load(const UserDetailsResponseModel& user, SocialUserTableView* list);
  Q_INVOKABLE void FollowButtonAction();
  Q_INVOKABLE void UnFollowButtonAction();
  Q_INVOKABLE void BlockButtonAction();
  Q_INVOKABLE void chatButtonAction();
  Q_INVOKABLE void TapAction();

 private:
  SocialFriendType Relation() const { return SocialFriendType(_model.relation); }
  bool IsFriend() const { return Relation() == SocialFriendType::Friend; }
  bool IsFollowing() const { return Relation() == SocialFriendType::Following; }
  bool CanFollow() const {
    return Relation() == SocialFriendType::None || Relation() == SocialFriendType::Follower;
  }
  void AskToConfirm(const QString& title, const QString& question, std::function<void()> confirmed);

  QString userNameText, teamText;
  UserDetailsResponseModel _model;
  QPointer<SocialUserTableView> _currentItem;
};
