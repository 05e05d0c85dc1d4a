#include "social/forum_selection.h"

#include <ranges>

#include "shell/chat_controller.h"
#include "shell/game_manager.h"
#include "social/chat_cell_size_controller.h"
#include "social/chathandler.h"

void ForumItem::OnClicked() { Chathandler::OpenForum(channel, name, icon); }

// Not what they said: it may have been reported.
void ForumItem::Load() {
  const ChatController* chat = GameManager::GetInstance()->chatController;
  const QStringList said = chat ? chat->forumHistory.value(channel) : QStringList();
  QStringList speakers;
  for (const QString& text : said | std::views::reverse) {
    const ChatModel message = ChatController::GetChatModel(text);
    if (speakers.contains(message.otheruserId)) continue;
    if (speakers.isEmpty())
      lastSpeaker->SetText(Markup::Escape(message.friendNickName.simplified()) + ", " +
                           ChatCellSizeController::TimeText(message.Time));
    faces[speakers.size()]->Load(message.friendProfilePicture, message.otheruserId);
    speakers << message.otheruserId;
    if (speakers.size() == faces.size()) break;
  }
  for (int i = 0; i < faces.size(); ++i) faces[i]->setVisible(i < speakers.size());
}

void ForumSelection::OnFirstActive() {
  ChatController* chat = GameManager::GetInstance()->chatController;
  if (!chat) return;
  chat->dataChatDownloaded.Listen({this, [this] { OnActivated(); }});
  chat->ChannelMessgeRecived.Listen(
      {this, [this](const QString&, const QString&, const QString&) { OnActivated(); }});
}

void ForumSelection::OnActivated() {
  if (!isVisible()) return;
  for (ForumItem* forum : forums) forum->Load();
}
