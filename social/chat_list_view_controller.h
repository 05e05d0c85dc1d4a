#pragma once
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"
#include "social/chat_list_cell.h"

// Lists the user's private chats, the most recent first.
class ChatListViewController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, recentChatContent)
  PART(InputField, searchInputField)
 public:
  using Node::Node;
  void LoadRecentChat();
  void Delete(const QString& partner);  // asks for confirmation first

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;

 private:
  std::vector<RecentChat> RecentChats() const;
  GridAdapter<RecentChat, ChatListCell> items;
  bool isFilled_ = false;
};
