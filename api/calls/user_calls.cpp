/*
 * Requests lists of users, looks up single users, and changes whom the user follows or blocks. The
 * list calls unpack the server's reply into the separate arguments that their callbacks expect;
 * friends, followers and followings share PassUsers() for this. The follow and block calls have no
 * body, only the other user's ID in the path, and pass the callback straight to Answer().
 */
#include "api/calls/user_calls.h"

#include "api/models/social.h"

void UserCalls::GetAllUsers(
    const QString& timeStamp, const QString& limit, const QString& searchKey,
    Callback<bool, const UserCountResponseModel&, const QString&, const QString&> callback) {
  // The search text isn't part of the reply, so the lambda keeps a copy of it to return with the
  // results.
  Get(Config().remoteConfigURLForUser, "/v2/users?t={}&l={}[&keyword={}]", timeStamp, limit, searchKey)
      .Answer<UserCountResponseModel>([callback, searchKey](auto& reply) {
        // After a failure, the callback gets the fixed timestamp "0" and an empty search text,
        // whatever was searched for.
        if (reply.success)
          callback(true, reply.data, reply.timestamp, searchKey);
        else
          callback(false, reply.data, "0", "");
      });
}

// Adapts a UserList callback to a reply, for the three paged lists below. It captures copies,
// because the reply arrives after the caller's references may have gone.
static auto PassUsers(const UserCalls::UserList& callback, const QString& searchKey) {
  return [callback, searchKey](auto& reply) {
    // A successful search for "ann" passes "ann" back; a failed one passes a null string, along
    // with whatever list and count the reply holds.
    callback(reply.success, reply.data.list, reply.data.count, reply.success ? searchKey : QString());
  };
}

void UserCalls::GetFriendsList(const QString& pageno, const QString& limit, const QString& searchKey,
                               UserList callback) {
  // This list and the next two are paged by number, whereas GetAllUsers() is paged by timestamp.
  Get(Config().remoteConfigURLForUser, "/v2/user/friends?p={}&l={}[&keyword={}]", pageno, limit, searchKey)
      .Answer<UserCountResponseModel>(PassUsers(callback, searchKey));
}

void UserCalls::GetFollowersList(const QString& pageno, const QString& limit, const QString& searchKey,
                                 UserList callback) {
  Get(Config().remoteConfigURLForUser, "/v2/user/followers?p={}&l={}[&keyword={}]", pageno, limit, searchKey)
      .Answer<UserCountResponseModel>(PassUsers(callback, searchKey));
}

void UserCalls::GetFollowingList(const QString& pageno, const QString& limit, const QString& searchKey,
                                 UserList callback) {
  Get(Config().remoteConfigURLForUser, "/v2/user/followings?p={}&l={}[&keyword={}]", pageno, limit, searchKey)
      .Answer<UserCountResponseModel>(PassUsers(callback, searchKey));
}

void UserCalls::GetBlockedUsers(const QString& timeStamp, const QString& limit, const QString& pageNo,
                                Callback<bool, const std::vector<BlockedUserDetails>&> callback) {
  // Sends both a timestamp and a page number. The callback gets just the list, without a total.
  Get(Config().remoteConfigURLForUser, "/v2/user/blocked-list?t={}&l={}&p={}", timeStamp, limit, pageNo)
      .Answer<BlockedUserResponseData>([callback](auto& reply) { callback(reply.success, reply.data.list); });
}

void UserCalls::GetUserForId(const QString& userId, Callback<const UserDetailsResponseModel*> callback) {
  // Without an ID no request is sent, and the callback runs before this method returns.
  if (userId.isEmpty()) return callback(nullptr);
  // The server answers with a list, of which the first entry is used. An empty list, not the
  // success flag, is what leads to nullptr. The pointer leads into the reply, so the callback must
  // copy what it wants to keep.
  Get(Config().remoteConfigURLForUser, "/v2/user/details?id={}", userId)
      .Answer<std::vector<UserDetailsResponseModel>>(
          [callback](auto& reply) { callback(reply.data.empty() ? nullptr : &reply.data[0]); });
}

void UserCalls::FollowUser(const QString& userId, Callback<bool> callback) {
  Post(Config().remoteConfigURLForUser, "/v3/user/{}/follow", userId).Answer(callback);
}

void UserCalls::UnfollowUser(const QString& userId, Callback<bool> callback) {
  // Unfollowing is a PUT with its own path, whereas unblocking is a DELETE.
  Put(Config().remoteConfigURLForUser, "/v2/user/{}/unFollow", userId).Answer(callback);
}

void UserCalls::BlockUser(const QString& userId, Callback<bool> callback) {
  Post(Config().remoteConfigURLForUser, "/v2/user/{}/block", userId).Answer(callback);
}

void UserCalls::UnBlockUser(const QString& userId, Callback<bool> callback) {
  Delete(Config().remoteConfigURLForUser, "/v2/user/{}/unblock", userId).Answer(callback);
}
