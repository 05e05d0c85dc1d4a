#pragma once
#include "api/models/social.h"
#include "engine/label.h"
#include "shell/navigation/base_view.h"
#include "shell/ui/grid_adapter.h"
#include "shell/user_picture.h"

class BlockedUsersTableView;

class BlockedUserItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, profile_Pic)
  PART(Label, nickNameText)

 public:
  void Load(const BlockedUserDetails& user, BlockedUsersTableView* owner);
  Q_INVOKABLE void OnUnBlockTapAction();

 private:
  BlockedUserDetails details;
  QPointer<BlockedUsersTableView> blockedUsersTableView;
};

class BlockedUsersTableView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)

 public:
  void RemoveItem(const BlockedUserDetails& user);

 protected:
  void OnFirstActive() override;

 private:
  GridAdapter<BlockedUserDetails, BlockedUserItem> items;
};
