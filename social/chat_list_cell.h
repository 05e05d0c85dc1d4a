#pragma once
#include "api/models/chat.h"
#include "api/models/user.h"
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"

// A conversation: with whom, what was said last, and how much of it is new.
class ChatListCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, userName)
  PART(Label, lastMsg)
 public:
  using TableViewCell::TableViewCell;
  void Load(const FriendsMessageContent& chat);
  Q_INVOKABLE void TapAction();

 private:
  BaseUserDetails partner_;
};
