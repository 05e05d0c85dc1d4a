#pragma once
#include <deque>

#include "engine/scroll_view.h"
#include "social/chat_cell_size_controller.h"

// What was said, one bubble below the other, each as high as its text. Only those in sight exist. A new one
// is followed by whoever stands at the end; he who reads further up stays where he is.
class ChatList : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(ChatListBase)
  Q_PROPERTY(int cap MEMBER cap)           // the oldest go then
  Q_PROPERTY(bool canFlag MEMBER canFlag)  // others' messages can be reported
  Q_PROPERTY(bool opensProfiles MEMBER opensProfiles)
 public:
  explicit ChatList(QQuickItem* parent = nullptr);

  int cap = 400;
  bool canFlag = false, opensProfiles = true;
  QString channel_name;                        // of a public chat
  std::function<bool(const ChatModel&)> keep;  // unset: all but notices

  void SetMessages(const QStringList& texts);  // in place of what is shown; what stays keeps its place
  void Add(const QString& text);               // as it came over the line
  void Remove(const QString& text);            // all that are the same, byte for byte
  int Count() const { return int(entries_.size()); }

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  struct Entry {
    QString text;
    ChatModel message;
    double height = 0;                       // 0: not seen yet
    ChatCellSizeController* cell = nullptr;  // while it is in sight
  };
  bool Take(Entry entry);
  void Show(Entry& entry);
  void PutAway(Entry& entry);
  double HeightOf(const Entry& entry) const { return entry.height > 0 ? entry.height : kUsualHeight; }
  void Change();
  void Arrange(bool atEnd);

  static constexpr double kUsualHeight = 240;
  std::deque<Entry> entries_;
  QList<ChatCellSizeController*> spare_;
  bool isAtEnd_ = true, isArranging_ = false;
};
