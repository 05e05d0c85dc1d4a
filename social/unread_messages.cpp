#include "social/unread_messages.h"

void UnreadMessages::AddreadMessageofUser(const QString&, bool) {}
int UnreadMessages::TimeOf(const QString&) { return 0; }
int UnreadMessages::GetChathistoryCount(const QString&) { return 0; }
int UnreadMessages::Count() { return 0; }
