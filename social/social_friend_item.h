#pragma once
#include "api/models/user.h"
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"

class SocialUserTableView;

// A player in a list, and how the user stands to him.
class SocialFriendItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, profilePic)
  PART(Label, userNameText)
 public:
  using TableViewCell::TableViewCell;
  void Load(const UserDetailsResponseModel& user, SocialUserTableView* list);
  Q_INVOKABLE void chatButtonAction();
  Q_INVOKABLE void TapAction();

 private:
  UserDetailsResponseModel _model;
  QPointer<SocialUserTableView> _currentItem;
};
