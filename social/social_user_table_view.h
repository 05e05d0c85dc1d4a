#pragma once
#include "api/models/social.h"
#include "engine/input_field.h"
#include "shell/navigation/scene_type.h"
#include "shell/ui/grid_adapter.h"
#include "social/social_friend_item.h"

// Lists all users, or only the current user's friends, followers or followed users.
class SocialUserTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, newTableView)
  PART(InputField, searchInputField)
  Q_PROPERTY(int currentTab MEMBER currentTab NOTIFY changed)  // which users to list, as a SocialTab
  // true while the list's tab is selected, even if another view covers it
  Q_PROPERTY(bool isOpen MEMBER isOpen NOTIFY openChanged)
  // The number of users on all pages, regardless of the search; -1 if unknown.
  Q_PROPERTY(int totalCount MEMBER totalCount NOTIFY changed)
 public:
  using Node::Node;
  // Updates the list after the current user has followed or unfollowed another user.
  void followOrUnfollowUser(const QString& id, bool follow);
  void RemoveUser(const QString& id);

 signals:
  void openChanged();

 protected:
  void OnCreated() override;

 private:
  using Page = GridAdapter<UserDetailsResponseModel, SocialFriendItem>::Page;
  void Fetch(const Page& page);
  void SetTotalCount(int count);

  int currentTab = SocialTab::AllUsers;
  int totalCount = -1;
  bool isOpen = false;
  GridAdapter<UserDetailsResponseModel, SocialFriendItem> users;
};
