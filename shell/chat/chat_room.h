#pragma once
#include "engine/input_field.h"
#include "shell/chat/chat_list.h"
#include "shell/navigation/ui_manager.h"

// Base class of all chat screens, with the list of messages and an input field. Derived classes call
// SetConversation() to select the conversation.
class ChatRoom : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title MEMBER title_ NOTIFY changed)
  // Sending failed because there is no connection; the text is still in the input field.
  Q_PROPERTY(bool isOffline MEMBER isOffline_ NOTIFY changed)
  // Loading earlier messages failed; the user can try again.
  Q_PROPERTY(bool isHistoryMissing MEMBER isHistoryMissing_ NOTIFY changed)
  PART(ChatList, content)
  PART(InputField, textField)
 public:
  void SetConversation(const Conversation& conversation, const QString& title = {});

  // Without a connection, the text stays in the input field. If the server refuses the message, the text
  // returns.
  Q_INVOKABLE void SendMessage();
  Q_INVOKABLE void LoadHistory();
  LeaveQuestion AskBeforeLeaving(BarPart part) override;

 protected:
  virtual void OnSent(const QString& /*text*/) {}
  const Conversation& GetConversation() const { return conversation_; }

 private:
  void Show();

  Conversation conversation_;
  QString title_;
  bool isOffline_ = false, isHistoryMissing_ = false;
};
