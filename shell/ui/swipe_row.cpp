#include "shell/ui/swipe_row.h"

#include <QQuickWindow>

SwipeRow::SwipeRow(QQuickItem* parent) : PageScroll(parent) {
  count = 2;
  pageDistance = kButtonWidth;
  SetElastic(false);
  // While it is open it hears of every touch before anything else does.
  connect(this, &PageScroll::currentPageChanged, this, [this] {
    if (!window()) return;
    IsOpen() ? window()->installEventFilter(this) : window()->removeEventFilter(this);
  });
}

void SwipeRow::Shut() {
  Close();
  SetOffset({});
}

bool SwipeRow::eventFilter(QObject*, QEvent* event) {
  if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::TouchBegin) return false;
  const QPointF point = static_cast<QPointerEvent*>(event)->point(0).scenePosition();
  const QQuickItem *touched = TouchedAt(window()->contentItem(), point), *list = parentItem();
  while (list && !qobject_cast<const ScrollView*>(list)) list = list->parentItem();
  // What lies over the page, a question about the row say, leaves it open.
  const QQuickItem* page = list && list->parentItem() ? list->parentItem() : window()->contentItem();
  if (!isAncestorOf(touched) && (touched == page || page->isAncestorOf(touched))) Close();
  return false;
}
