#pragma once
#include "api/server_calls.h"

struct BlockedUserDetails;
struct UserCountResponseModel;
struct UserDetailsResponseModel;

// Other users, and how the player stands to them.
class UserCalls : protected ServerCalls {
 public:
  // One page of users with their total number, the reply's time, and the search key: late replies are told by
  // it.
  void GetAllUsers(const QString& timeStamp, const QString& limit, const QString& searchKey,
                   Callback<bool, const UserCountResponseModel&, const QString&, const QString&> callback);

  // One page of them, how many there are in all, and the search key.
  using UserList = Callback<bool, const std::vector<UserDetailsResponseModel>&, int, const QString&>;
  void GetFriendsList(const QString& pageno, const QString& limit, const QString& searchKey,
                      UserList callback);
  void GetFollowersList(const QString& pageno, const QString& limit, const QString& searchKey,
                        UserList callback);
  void GetFollowingList(const QString& pageno, const QString& limit, const QString& searchKey,
                        UserList callback);

  void GetBlockedUsers(const QString& timeStamp, const QString& limit, const QString& pageNo,
                       Callback<bool, const std::vector<BlockedUserDetails>&> callback);
  // None when there is no such user.
  void GetUserForId(const QString& userId, Callback<const UserDetailsResponseModel*> callback);

  void FollowUser(const QString& userId, Callback<bool> callback);
  void UnfollowUser(const QString& userId, Callback<bool> callback);
  void BlockUser(const QString& userId, Callback<bool> callback);
  void UnBlockUser(const QString& userId, Callback<bool> callback);
};
