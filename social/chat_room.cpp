#include "social/chat_room.h"

#include "shell/chat_controller.h"
#include "shell/game_manager.h"
#include "shell/play_sound_manager.h"
#include "social/bad_words.h"

ChatController* ChatRoom::Chats() { return GameManager::GetInstance()->chatController; }

void ChatRoom::OnCreated() {
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  if (!Chats()) GameManager::GetInstance()->InitChat();
  Chats()->OnConnection.Listen({this, [this](bool isConnected) {
                                  if (isConnected) SetCutOff(false);
                                }});
}

void ChatRoom::SendMessage() {
  textField->SetText(CheckBadWords(textField->Text().trimmed()));
  if (textField->Text().isEmpty()) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  // What is on its way when the line breaks arrives once it stands again: there is nothing to take back.
  const bool isSent = Send(textField->Text());
  if (isSent) textField->SetText("");
  SetCutOff(!isSent);
}

void ChatRoom::SetTitle(const QString& title) {
  title_ = title;
  emit changed();
}

void ChatRoom::SetCutOff(bool isCutOff) {
  isCutOff_ = isCutOff;
  emit changed();
}

void ChatRoom::SetHistoryMissing(bool isMissing) {
  isHistoryMissing_ = isMissing;
  emit changed();
}

void ChatRoom::ShowHistory(QStringList texts, const std::vector<ChatFlagBody>& flagged) {
  for (const ChatFlagBody& message : flagged) texts.removeAll(message.full_message);
  content->SetMessages(texts);
}
