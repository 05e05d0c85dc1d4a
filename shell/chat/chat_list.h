#pragma once
#include <deque>

#include "engine/scroll_view.h"
#include "shell/chat/chat_cell_size_controller.h"

// A list of chat messages of different heights. Creates items only for visible messages. Scrolls to new
// messages if the user is at the end of the list, and otherwise keeps the scroll position.
class ChatList : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(ChatListBase)
  Q_PROPERTY(int cap MEMBER cap)           // maximum number of messages; older ones are removed
  Q_PROPERTY(bool canFlag MEMBER canFlag)  // whether the user can report other users' messages
 public:
  explicit ChatList(QQuickItem* parent = nullptr);

  int cap = 400;
  bool canFlag = false;
  QString channel_name;  // empty for private chats
  // opens a user's profile; if unset, profiles can't be opened
  std::function<void(const QString& userId)> openProfile;

  // Replaces all messages. Those on the screen don't move unless the list scrolls to a new message.
  void SetMessages(const std::vector<ChatMessage>& messages);
  int Count() const { return int(entries_.size()); }

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  struct Entry {
    ChatMessage message;
    double height = 0;                       // in canvas units; 0 until the message is first visible
    ChatCellSizeController* cell = nullptr;  // nullptr unless the message is visible
  };
  void Append(Entry entry);
  void ShowCell(Entry& entry);
  void ReleaseCell(Entry& entry);
  double HeightOf(const Entry& entry) const { return entry.height > 0 ? entry.height : kUsualHeight; }
  void Rearrange();
  void Arrange(bool atEnd);

  static constexpr double kUsualHeight = 240;
  std::deque<Entry> entries_;
  QList<ChatCellSizeController*> spareCells_;
  bool isAtEnd_ = true, isArranging_ = false;
};
