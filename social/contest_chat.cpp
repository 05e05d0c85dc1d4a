#include "social/contest_chat.h"

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void ContestChat::Open(const QString& contestId, const QString& name) {
  GameManager* game = GameManager::GetInstance();
  if (!game->MayChat()) return;
  const BaseView* opener = game->uiManager->CurrentView();
  const auto askFlagged = [=](bool success, const ChatChistory& history) {
    if (!success) return;
    const auto open = [=](bool isKnown, const std::vector<ChatFlagBody>& flagged) {
      if (!isKnown) return;
      auto* view = game->uiManager->CreateSubScreen<ContestChat>("Prefabs/Contest/ContestChatPanel");
      if (view) view->SetValues(contestId, history.data, name, flagged);
    };
    game->apiHandler->GetFlaggedMessagesList(contestId, Waiting(opener, open));
  };
  game->apiHandler->GetForumChatHistory(contestId, Waiting(opener, askFlagged));
}

void ContestChat::SetValues(const QString& channel, const QStringList& history, const QString& title,
                            const std::vector<ChatFlagBody>& flagged) {
  content->channel_name = channel;
  SetTitle(Markup::Escape(title));
  ShowHistory(history, flagged);
}

void ContestChat::OnCreated() {
  ChatRoom::OnCreated();
  Chats()->ChannelMessgeRecived.Listen(
      {this, [this](const QString& channel, const QString&, const QString& text) {
         if (channel == content->channel_name) content->Add(text);
       }});
}

bool ContestChat::Send(const QString& text) {
  return GameManager::GetInstance()->SendForumMessage(text, content->channel_name);
}
