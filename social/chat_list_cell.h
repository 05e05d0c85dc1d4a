#pragma once
#include "api/models/chat.h"
#include "api/models/user.h"
#include "shell/ui/swipe_row.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"

class ChatListViewController;

struct RecentChat {
  BaseUserDetails partner;
  ChatModel last;  // the latest message from either user
};

// Shows a private chat: the other user, the latest message and the number of unread messages.
class ChatListCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, proficPic)
  PART(SwipeRow, movable)
  Q_PROPERTY(QString userName MEMBER userName NOTIFY changed)  // escaped
  Q_PROPERTY(QString lastMsg MEMBER lastMsg NOTIFY changed)    // escaped
  Q_PROPERTY(QString time MEMBER time NOTIFY changed)
  Q_PROPERTY(int unreadMsgCount MEMBER unreadMsgCount NOTIFY changed)
 public:
  using TableViewCell::TableViewCell;
  void Load(const RecentChat& chat, ChatListViewController* list);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void DeleteButtonAction();

 private:
  BaseUserDetails partner_;
  QPointer<ChatListViewController> chatListView;
  QString userName, lastMsg, time;
  int unreadMsgCount = 0;
};
