#pragma once
#include "api/server_calls.h"

struct BlockedUserDetails;
struct UserCountResponseModel;
struct UserDetailsResponseModel;

// Calls for finding, following and blocking other users.
class UserCalls : protected ServerCalls {
 public:
  // Loads a page of users, and the total number of users. The callback also gets the reply's timestamp and
  // the search text, so that it can ignore outdated results.
  void GetAllUsers(const QString& timeStamp, const QString& limit, const QString& searchKey,
                   Callback<bool, const UserCountResponseModel&, const QString&, const QString&> callback);

  // A callback that gets a page of users, the total number of users, and the search text.
  using UserList = Callback<bool, const std::vector<UserDetailsResponseModel>&, int, const QString&>;
  void GetFriendsList(const QString& pageno, const QString& limit, const QString& searchKey,
                      UserList callback);
  void GetFollowersList(const QString& pageno, const QString& limit, const QString& searchKey,
                        UserList callback);
  void GetFollowingList(const QString& pageno, const QString& limit, const QString& searchKey,
                        UserList callback);

  void GetBlockedUsers(const QString& timeStamp, const QString& limit, const QString& pageNo,
                       Callback<bool, const std::vector<BlockedUserDetails>&> callback);
  // The callback gets nullptr if the user can't be found.
  void GetUserForId(const QString& userId, Callback<const UserDetailsResponseModel*> callback);

  void FollowUser(const QString& userId, Callback<bool> callback);
  void UnfollowUser(const QString& userId, Callback<bool> callback);
  void BlockUser(const QString& userId, Callback<bool> callback);
  void UnBlockUser(const QString& userId, Callback<bool> callback);
};
