#pragma once
#include "api/models/social.h"
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"
#include "social/social_friend_item.h"

// A list of players: all of them, or those to whom the user stands in one way.
class SocialUserTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, newTableView)
  PART(InputField, searchInputField)
  PART(QQuickItem, nodata)
  Q_PROPERTY(int currentTab MEMBER currentTab)  // 0 to 3, as SocialTab
 public:
  using Node::Node;
  void RemoveUser(const QString& id);

 protected:
  void OnCreated() override;
  void OnActivated() override { users.Restart(); }

 private:
  int currentTab = 0;
  GridAdapter<UserDetailsResponseModel, SocialFriendItem> users;
};
