/*
 * Lists the chat calls of the API client with the requests they must produce. A row gives a
 * method's name, a lambda that calls it, the expected verb and path, and where needed a JSON body.
 * AddRows takes the list when chat_rows is constructed.
 */
#include "api/models/chat.h"
#include "tests/api/call_table.h"

// DeleteUserhistory gets just "77"; the 7 in its path is the user id that the api object supplies.
static const AddRows chat_rows({
    {"GetPrivateChatHistory", [](auto& api, auto& callback) { api.GetPrivateChatHistory("7/77", callback); },
     "GET /chat-private/7/77"},
    {"GetForumChatHistory", [](auto& api, auto& callback) { api.GetForumChatHistory("Forum #1", callback); },
     "GET /chat-public/Forum%20%231"},
    {"GetFriendsList", [](auto& api, auto& callback) { api.GetFriendsList("7", callback); },
     "GET /chat-friends/7"},
    {"DeleteUserhistory", [](auto& api, auto& callback) { api.DeleteUserhistory("77", callback); },
     "DELETE /chat-private/7/77"},
    {"SendpushTouser",
     [](auto& api, auto&) {
       // The lambda ignores its callback, which is why the row ends with true. Fields left out
       // here, such as message, are still expected as empty strings.
       api.SendpushTouser({{{.s_id = "7", .r_id = {"77"}, .details = {"chat", "c1"}}}});
     },
     "POST /chat-push",
     R"({"attributes":{"s_id":"7","r_id":["77"],"message":"","alertMessage":"","objectID":"",)"
     R"("notification_type":"","details":{"t":"chat","chat_id":"c1"}}})",
     true},
    {"GetFlaggedMessagesList", [](auto& api, auto& callback) { api.GetFlaggedMessagesList("c1", callback); },
     "GET /chat-flagged/c1"},
    {"FlagMessage",
     [](auto& api, auto& callback) { api.FlagMessage({.report_uid = 77, .message = "x"}, callback); },
     "POST /chat-flag",
     R"({"channel_name":"","report_uid":77,"report_uname":"","reported_by_uid":0,"reported_by_uname":"",)"
     R"("message":"x","full_message":"","report":false,"report_type":"","comments":""})"},
});
