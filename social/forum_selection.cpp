#include "social/forum_selection.h"

#include "social/chathandler.h"

void ForumSelection::TapAction(const QString& channel, const QString& name) {
  Chathandler::OpenForum(channel, name);
}

QVariantMap ForumSelection::LastWords() const { return {}; }
