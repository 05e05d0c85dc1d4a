#pragma once
#include <deque>

#include "engine/scroll_view.h"
#include "shell/chat/chat_cell_size_controller.h"

// What was said, one bubble below the other, each as high as its text. Only those in sight exist. A new one
// is followed by whoever stands at the end; he who reads further up stays where he is.
class ChatList : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(ChatListBase)
  Q_PROPERTY(int cap MEMBER cap)           // the oldest go then
  Q_PROPERTY(bool canFlag MEMBER canFlag)  // others' messages can be reported
 public:
  explicit ChatList(QQuickItem* parent = nullptr);

  int cap = 400;
  bool canFlag = false;
  QString channel_name;                                    // of a public chat
  std::function<void(const QString& userId)> openProfile;  // unset: none can be opened

  void SetMessages(
      const std::vector<Said>& messages);  // in place of what is shown; what stays keeps its place
  int Count() const { return int(entries_.size()); }

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  struct Entry {
    Said said;
    double height = 0;                       // 0: not seen yet
    ChatCellSizeController* cell = nullptr;  // while it is in sight
  };
  void Take(Entry entry);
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
