#pragma once
#include "api/models/chat.h"
#include "shell/ui/grid_adapter.h"
#include "social/chat_list_cell.h"

// The user's conversations.
class ChatListViewController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, recentChatContent)
  PART(QQuickItem, noDataObject)
 public:
  using Node::Node;
  void LoadRecentChat();

 protected:
  void OnCreated() override;
  void OnActivated() override { LoadRecentChat(); }

 private:
  GridAdapter<FriendsMessageContent, ChatListCell> items;
};
