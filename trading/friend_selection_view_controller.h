#pragma once
#include "api/models/user.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "shell/ui/user_picture.h"

class FriendCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, picture)
  PART(Label, username)
  PART(Label, playerCards)
  PART(Picture, teamLogo)

 public:
  using TableViewCell::TableViewCell;
  void Load(const UserDetailsResponseModel& user);
  Q_INVOKABLE void OnSelectCell();
  static QString CardsText(int count);  // millions are rounded: "3 M"

 private:
  UserDetailsResponseModel BidUser;
};

// With which friend?
class FriendSelectionViewContoller : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, newTableView)
  PART(QQuickItem, noMatchFound)

 public:
  static void Open();

 protected:
  void OnFirstActive() override;

 private:
  GridAdapter<UserDetailsResponseModel, FriendCell> friends;
};
