#include "shell/chat/chat_room.h"

#include "shell/busy_indicator.h"
#include "shell/chat/bad_words.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/navigation/leave.h"

void ChatRoom::SetConversation(const Conversation& conversation, const QString& title) {
  conversation_ = conversation;
  content->channel_name = conversation.channel;
  title_ = title;
  emit changed();
  Chat::InitChat();
  ChatController* chat = Chat::chatController;
  if (!conversation.channel.isEmpty()) chat->Subscribe({conversation.channel});
  chat->OnChange.Listen({this, [this] { Show(); }});
  chat->OnConnection.Listen({this, [this](bool isConnected) {
                               if (!isConnected) return;
                               isOffline_ = false;
                               LoadHistory();  // messages may have arrived while there was no connection
                             }});
  // Puts a refused message back into the input field, unless the user has already typed something else.
  chat->onRefused.Listen({this, [this](const Conversation& conversation, const ChatModel& message) {
                            const bool isHere = conversation.HistoryKey() == conversation_.HistoryKey() &&
                                                conversation_.Has(message);
                            if (isHere && textField->Text().isEmpty()) textField->SetText(message.message);
                          }});
  Show();
  LoadHistory();
}

void ChatRoom::Show() {
  content->SetMessages(conversation_.All());
  if (conversation_.CountUnread()) conversation_.MarkRead();
}

void ChatRoom::LoadHistory() {
  isHistoryMissing_ = false;
  emit changed();
  const auto ended = [this](bool success) {
    isHistoryMissing_ = !success && !conversation_.IsLoaded();
    emit changed();
  };
  conversation_.IsLoaded() ? conversation_.Load({this, ended})
                           : conversation_.Load(WithSpinner(content, ended));
}

// Asks for confirmation only if the unsent text is long, because short text is quickly retyped.
LeaveQuestion ChatRoom::AskBeforeLeaving(BarPart part) {
  return textField->Text().size() < 80 ? LeaveQuestion() : AskToDiscard(part, textField->Text());
}

void ChatRoom::SendMessage() {
  textField->SetText(CheckBadWords(textField->Text().trimmed()));
  const QString text = textField->Text();
  if (text.isEmpty()) return;
  // Send() fails only if there is no connection to begin with. If the connection breaks later, the message is
  // sent again automatically.
  isOffline_ = !conversation_.Send(text);
  emit changed();
  if (isOffline_) return;
  textField->SetText("");
  OnSent(text);
}
