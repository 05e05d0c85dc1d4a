#include "social/chat_room.h"

#include "shell/navigation/ui_manager.h"
#include "social/bad_words.h"

void ChatRoom::SendMessage() {
  const QString text = textField->Text().trimmed();
  if (text.isEmpty()) return textField->SetText("");
  // What is on its way when the line breaks arrives once it stands again: there is nothing to take back.
  if (Send(CheckBadWords(text))) return textField->SetText("");
  Inform(
      "CHAT",
      "You are not connected to the chat right now. Your message stays here; please try again in a moment.");
}
