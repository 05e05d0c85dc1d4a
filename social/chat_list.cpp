#include "social/chat_list.h"

#include "engine/templates.h"
#include "shell/chat_controller.h"

ChatList::ChatList(QQuickItem* parent) : ScrollView(parent) {
  SetContent(new QQuickItem(this));
  connect(this, &ScrollView::valueChanged, this, [this] {
    if (isArranging_) return;
    isAtEnd_ = Offset().y() > MaxOffset().y() - 60;
    Arrange();
  });
}

void ChatList::geometryChange(const QRectF& now, const QRectF& before) {
  ScrollView::geometryChange(now, before);
  if (now.width() != before.width())
    for (Entry& entry : entries_) entry.height = 0;
  Arrange();
}

bool ChatList::Take(const QString& text) {
  Entry entry{text, ChatController::GetChatModel(text)};
  if (entry.message.userBlocked || (keep && !keep(entry.message))) return false;
  entries_.push_back(std::move(entry));
  return true;
}

void ChatList::SetMessages(const QStringList& texts) {
  PutAway();
  entries_.clear();
  for (const QString& text : texts) Take(text);
  while (Count() > cap) entries_.pop_front();
  isAtEnd_ = true;
  Arrange();
}

void ChatList::Add(const QString& text) {
  if (!Take(text)) return;
  if (Count() > cap) {
    const double gone = HeightOf(entries_.front());
    PutAway();
    entries_.pop_front();
    isArranging_ = true;
    SetOffset({0, qMax(0.0, Offset().y() - gone)});
    isArranging_ = false;
  }
  Arrange();
}

void ChatList::Remove(const QString& text) {
  PutAway();
  std::erase_if(entries_, [&](const Entry& entry) { return entry.text == text; });
  Arrange();
}

double ChatList::TopOf(int index) const {
  double top = 0;
  for (int i = 0; i < index; ++i) top += HeightOf(entries_[i]);
  return top;
}

void ChatList::PutAway() {
  for (const auto& [index, cell] : shown_) {
    cell->setVisible(false);
    spare_.append(cell);
  }
  shown_.clear();
}

ChatCellSizeController* ChatList::CellFor(int index) {
  ChatCellSizeController*& cell = shown_[index];
  if (cell) return cell;
  cell = spare_.isEmpty() ? Templates::Create<ChatCellSizeController>("Prefabs/Social/ChatBubble", Content())
                          : spare_.takeLast();
  cell->setWidth(width());
  cell->setVisible(true);
  const Entry& entry = entries_[index];
  cell->SetView(entry.message, entry.text, canFlag ? channel_name : QString(), opensProfiles);
  return cell;
}

// How high an entry is, is known once it has been seen. Whatever that changes, the last line, or else the
// first one in sight, stays in its place.
void ChatList::Arrange() {
  if (isArranging_ || width() <= 0 || height() <= 0) return;
  isArranging_ = true;
  for (bool isSettled = false; !isSettled;) {
    isSettled = true;
    Content()->setSize({width(), Total()});
    if (isAtEnd_) SetOffset({0, MaxOffset().y()});
    const double from = Offset().y(), to = from + height();
    double top = 0;
    int first = 0;
    while (first < Count() && top + HeightOf(entries_[first]) < from) top += HeightOf(entries_[first++]);
    std::map<int, ChatCellSizeController*> seen;
    for (int index = first; index < Count() && top < to && isSettled; ++index) {
      ChatCellSizeController* cell = CellFor(index);
      seen[index] = cell;
      Entry& entry = entries_[index];
      const double height = cell->implicitHeight(), before = HeightOf(entry);
      cell->setPosition({0, top});
      cell->setHeight(height);
      entry.height = height;
      top += height;
      isSettled = qAbs(height - before) < 0.5;
    }
    for (auto cell = shown_.begin(); isSettled && cell != shown_.end();) {
      if (seen.contains(cell->first)) {
        ++cell;
        continue;
      }
      cell->second->setVisible(false);
      spare_.append(cell->second);
      cell = shown_.erase(cell);
    }
  }
  isArranging_ = false;
}
