#include "shell/chat/chat_room.h"

#include "shell/busy_indicator.h"
#include "shell/chat/bad_words.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/navigation/leave.h"
#include "shell/play_sound_manager.h"

void ChatRoom::SetTalk(const Conversation& talk, const QString& title) {
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  talk_ = talk;
  content->channel_name = talk.channel;
  title_ = title;
  emit changed();
  Chat::InitChat();
  ChatController* chat = Chat::chatController;
  if (!talk.channel.isEmpty()) chat->Subscribe({talk.channel});
  chat->OnChange.Listen({this, [this] { Show(); }});
  chat->OnConnection.Listen({this, [this](bool isConnected) {
                               if (!isConnected) return;
                               isCutOff_ = false;
                               LoadHistory();  // messages may have arrived while there was no connection
                             }});
  Show();
  LoadHistory();
}

void ChatRoom::Show() {
  content->SetMessages(talk_.All());
  if (talk_.CountUnread()) talk_.MarkRead();
}

void ChatRoom::LoadHistory() {
  isHistoryMissing_ = false;
  emit changed();
  const auto ended = [this](bool success) {
    isHistoryMissing_ = !success && !talk_.IsLoaded();
    emit changed();
  };
  talk_.IsLoaded() ? talk_.Load({this, ended}) : talk_.Load(WithSpinner(content, ended));
}

// Doesn't ask if the unsent text is short, because that is quickly written again.
LeaveQuestion ChatRoom::AskBeforeLeaving(BarPart part) {
  return textField->Text().size() < 80 ? LeaveQuestion() : AskToDiscard(part, textField->Text());
}

void ChatRoom::SendMessage() {
  textField->SetText(CheckBadWords(textField->Text().trimmed()));
  const QString text = textField->Text();
  if (text.isEmpty()) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  // Say() only fails if there was no connection to begin with. If the connection breaks later, the message is
  // sent again automatically.
  isCutOff_ = !talk_.Send(text);
  emit changed();
  if (isCutOff_) return;
  textField->SetText("");
  OnSent(text);
}
