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
  Q_PROPERTY(int currentTab MEMBER currentTab NOTIFY changed)  // 0 to 3, as SocialTab
  Q_PROPERTY(bool isOpen MEMBER isOpen NOTIFY openChanged)     // its tab is; whatever lies over it
  // The number of users on all pages, regardless of the search; -1 if unknown.
  Q_PROPERTY(int totalCount MEMBER totalCount NOTIFY changed)
 public:
  using Node::Node;
  void followOrUnfollowUser(const QString& id, bool follow);  // it has happened, and the list shows it
  void RemoveUser(const QString& id);

 signals:
  void changed();
  void openChanged();

 protected:
  void OnCreated() override;

 private:
  using Page = GridAdapter<UserDetailsResponseModel, SocialFriendItem>::Page;
  void Fetch(const Page& page);
  void Count(int count);

  int currentTab = 0, totalCount = -1;
  bool isOpen = false;
  GridAdapter<UserDetailsResponseModel, SocialFriendItem> users;
};
