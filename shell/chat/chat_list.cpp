#include "shell/chat/chat_list.h"

#include <QScopedValueRollback>

#include "api/me.h"
#include "engine/templates.h"

ChatList::ChatList(QQuickItem* parent) : ScrollView(parent) {
  SetContent(new QQuickItem(this));
  decelerationRate = 0.3;
  connect(this, &ScrollView::valueChanged, this, [this] {
    if (isArranging_) return;
    isAtEnd_ = Offset().y() > MaxOffset().y() - 60;
    Arrange(false);
  });
}

void ChatList::geometryChange(const QRectF& now, const QRectF& before) {
  const bool wasAtEnd = isAtEnd_;
  ScrollView::geometryChange(now, before);
  isAtEnd_ = wasAtEnd;
  if (now.size() == before.size()) return;
  Content()->setWidth(width());
  if (now.width() != before.width())
    for (Entry& entry : entries_) entry.height = 0;
  Rearrange();
}

void ChatList::Append(Entry entry) {
  entries_.push_back(std::move(entry));
  if (Count() <= cap) return;
  ReleaseCell(entries_.front());
  entries_.pop_front();
}

void ChatList::SetMessages(const std::vector<ChatMessage>& messages) {
  std::deque<Entry> oldEntries = std::exchange(entries_, {});
  const auto textOf = [](const Entry& entry) -> const QString& { return entry.message.text; };
  const bool wasEmpty = oldEntries.empty();
  bool hasOwnMessage = false;  // whether the user wrote any of the messages added at the end
  auto next = oldEntries.begin();
  for (const ChatMessage& message : messages) {
    const auto known = std::ranges::find(next, oldEntries.end(), message.text, textOf);
    if (known == oldEntries.end()) {
      hasOwnMessage = hasOwnMessage || ChatCellSizeController::IsMine(message.message);
      Append({message});
      continue;
    }
    Append(*known);
    known->cell = nullptr;
    next = known + 1;
    hasOwnMessage = false;
  }
  for (Entry& entry : oldEntries) ReleaseCell(entry);
  // scroll to the message that the user has just sent, even if the list is moving
  if (hasOwnMessage && !wasEmpty) {
    isAtEnd_ = true;
    Stop();
  }
  Rearrange();
}

void ChatList::ReleaseCell(Entry& entry) {
  if (!entry.cell) return;
  entry.cell->setVisible(false);
  spareCells_.append(std::exchange(entry.cell, nullptr));
}

void ChatList::ShowCell(Entry& entry) {
  if (!entry.cell) {
    entry.cell = spareCells_.isEmpty() ? Templates::Create<ChatCellSizeController>(
                                             "Prefabs/Social/ChatCellSizeController", Content())
                                       : spareCells_.takeLast();
    entry.cell->setVisible(true);
    entry.cell->SetView(entry.message, this);
  }
  entry.height = entry.cell->implicitHeight();
}

void ChatList::Rearrange() { Arrange(isAtEnd_ && !IsDragged()); }

// Positions all entries. An entry's height is only an estimate until the entry has been visible. To keep the
// visible messages from jumping when heights or entries change, one point stays fixed: the top of the first
// visible entry or, if `atEnd` is true, the end of the list.
void ChatList::Arrange(bool atEnd) {
  if (isArranging_ || width() <= 0 || height() <= 0) return;
  const double scrollY = Offset().y();
  const auto isOnScreen = [&](const Entry& entry) {
    return entry.cell && entry.cell->y() + entry.height > scrollY && entry.cell->y() < scrollY + height();
  };
  int fixed = Count();
  double y = height();  // top of the entry that must not move, relative to the top of the view
  if (!atEnd) {
    fixed = int(std::ranges::find_if(entries_, isOnScreen) - entries_.begin());
    if (fixed < Count()) {
      y = entries_[fixed].cell->y() - scrollY;
    } else {
      y = -scrollY;
      for (fixed = 0; fixed < Count() && y + HeightOf(entries_[fixed]) <= 0; ++fixed)
        y += HeightOf(entries_[fixed]);
    }
  }

  int first = fixed, last = fixed;
  double top = y, bottom = y;
  while (first > 0 && top > 0) {
    ShowCell(entries_[--first]);
    top -= entries_[first].height;
  }
  while (last < Count() && bottom < height()) {
    ShowCell(entries_[last]);
    bottom += entries_[last++].height;
  }

  double nextY = 0, offset = -top;
  for (int i = 0; i < Count(); ++i) {
    if (i < first || i >= last)
      ReleaseCell(entries_[i]);
    else
      entries_[i].cell->setY(nextY);
    nextY += HeightOf(entries_[i]);
    if (i < first) offset = nextY - top;
  }
  const double max = qMax(0.0, nextY - height()), clampedOffset = qBound(0.0, offset, max);
  {
    const QScopedValueRollback arranging(isArranging_, true);
    Content()->setSize({width(), nextY});
    SetOffset({0, IsMoving() && !atEnd ? offset : clampedOffset});
  }
  // The scroll position had to be corrected, which may have brought other messages into view, so arrange the
  // list again.
  if (!IsMoving() && qAbs(clampedOffset - offset) > 1) Arrange(false);
}
