#pragma once
#include "social/chat_room.h"

// What is said about a contest. Its channel bears the contest's id.
class ContestChat : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
 public:
  // If the user may chat, and once all that was said there is known. Whoever shows the contests listens to
  // their channels.
  static void Open(const QString& contestId, const QString& name);
  void SetValues(const QString& channel, const QStringList& history, const QString& title,
                 const std::vector<ChatFlagBody>& flagged);

 protected:
  void OnCreated() override;
  bool Send(const QString& text) override;
};
