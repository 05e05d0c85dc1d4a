#pragma once
#include "engine/input_field.h"
#include "shell/navigation/base_view.h"
#include "social/chat_list.h"

class ChatController;

// Any place where people write to each other: what was said, and a field to say something. Who derives from
// it says where a text goes, and adds to the content what comes back over the line: one's own, too, which
// have then got through.
class ChatRoom : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("")
  Q_PROPERTY(QString title MEMBER title_ NOTIFY changed)
  Q_PROPERTY(bool isCutOff MEMBER isCutOff_ NOTIFY changed)  // what he wanted to say waits in the field
  Q_PROPERTY(bool isHistoryMissing MEMBER isHistoryMissing_ NOTIFY changed)  // he may reload it
  PART(ChatList, content)
  PART(InputField, textField)
 public:
  Q_INVOKABLE void SendMessage();            // without a line the text stays in the field
  Q_INVOKABLE virtual void LoadHistory() {}  // what was said before

 signals:
  void changed();

 protected:
  void OnCreated() override;                   // from here on there is a chat controller
  virtual bool Send(const QString& text) = 0;  // without its bad words; false: there is no line

  static ChatController* Chats();
  void SetTitle(const QString& title);
  void SetHistoryMissing(bool isMissing);
  void ShowHistory(QStringList texts, const std::vector<ChatFlagBody>& flagged = {});

 private:
  void SetCutOff(bool isCutOff);

  QString title_;
  bool isCutOff_ = false, isHistoryMissing_ = false;
};
