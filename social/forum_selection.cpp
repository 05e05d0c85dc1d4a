#include "social/forum_selection.h"

#include <ranges>

#include "engine/markup.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_cell_size_controller.h"
#include "shell/chat/chat_controller.h"
#include "social/chathandler.h"

void ForumItem::OnClicked() { Chathandler::OpenForum(channel, name, icon); }

// Shows only the latest authors, not their messages, because a message may have been reported since it was
// loaded.
void ForumItem::Load() {
  QStringList authors;
  const std::vector<ChatMessage> all = Conversation{.channel = channel}.All();
  for (const ChatMessage& chatMessage : all | std::views::reverse) {
    const ChatModel& message = chatMessage.message;
    if (authors.contains(message.otheruserId)) continue;
    if (authors.isEmpty())
      lastAuthor = Markup::Escape(message.friendNickName.simplified()) + ", " +
                   ChatCellSizeController::TimeText(message.Time);
    faces[authors.size()]->Load(message.friendProfilePicture, message.otheruserId);
    authors << message.otheruserId;
    if (authors.size() == faces.size()) break;
  }
  for (int i = 0; i < faces.size(); ++i) faces[i]->setVisible(i < authors.size());
  emit changed();
}

void ForumSelection::OnFirstActive() {
  ChatController* chat = Chat::chatController;
  if (!chat) return;
  QStringList channels;
  for (const ForumItem* forum : forums) channels << forum->channel;
  chat->Subscribe(channels);
  chat->OnChange.Listen({this, [this] { Load(); }});
  chat->OnConnection.Listen({this, [this] { Load(); }});
  Load();
}

void ForumSelection::Load() {
  if (!isVisible()) return;
  for (ForumItem* forum : forums) {
    forum->Load();
    Conversation{.channel = forum->channel}.LoadOnce();
  }
}
