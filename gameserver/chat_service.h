#pragma once
#include "gameserver/core/web_socket_server.h"

// The WebSocket service for chats, both in channels and between two users. The app sends:
//
//   {"subscribe": ["tolmGroup"]}, {"unsubscribe": […]}
//   {"publish": "tolmGroup", "text": "…"}          a message to all subscribers of a channel
//   {"to": "17", "text": "…"}                      a message to one user
//
// The server sends:
//
//   {"sender": "12", "text": "…", "channel": "tolmGroup"}, or with "to": "17" instead of the channel
//                                                  a new message; the sender receives it, too
//   {"taken": true}, {"refused": "…"}              accepts or rejects each message, in order
//
// Messages are saved before they are forwarded, so that the chat history is always complete. If the
// connection is lost before a message is accepted, the app sends it again, and the server saves it only once.
void AddChatService(WebSocketServer& server);
