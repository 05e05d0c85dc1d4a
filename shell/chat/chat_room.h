#pragma once
#include "engine/input_field.h"
#include "shell/chat/chat_list.h"
#include "shell/navigation/ui_manager.h"

// Any place where people write to each other: what was said, and a field to say something. Who derives from
// it names the talk that it shows.
class ChatRoom : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title MEMBER title_ NOTIFY changed)
  Q_PROPERTY(bool isCutOff MEMBER isCutOff_ NOTIFY changed)  // what he wanted to say waits in the field
  Q_PROPERTY(bool isHistoryMissing MEMBER isHistoryMissing_ NOTIFY changed)  // he may reload it
  PART(ChatList, content)
  PART(InputField, textField)
 public:
  void SetTalk(const Talk& talk, const QString& title = {});

  Q_INVOKABLE void SendMessage();  // without a line the text stays in the field
  Q_INVOKABLE void LoadHistory();  // what was said before
  LeaveQuestion AskBeforeLeaving(BarPart part) override;

 signals:
  void changed();

 protected:
  virtual void OnSent(const QString& /*text*/) {}
  const Talk& GetTalk() const { return talk_; }

 private:
  void Show();

  Talk talk_;
  QString title_;
  bool isCutOff_ = false, isHistoryMissing_ = false;
};
