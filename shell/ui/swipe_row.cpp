#include "shell/ui/swipe_row.h"

#include <QQuickWindow>

SwipeRow::SwipeRow(QQuickItem* parent) : PageScroll(parent) {
  count = 2;
  pageDistance = kButtonWidth;
  sound.clear();
  SetElastic(false);
  // While the row is open, an event filter sees every touch in the window, so that touching anything else
  // closes the row.
  connect(this, &PageScroll::currentPageChanged, this, [this] {
    if (!window()) return;
    IsOpen() ? window()->installEventFilter(this) : window()->removeEventFilter(this);
  });
}

void SwipeRow::CloseInstantly() {
  Close();
  SetOffset({});
}

bool SwipeRow::eventFilter(QObject*, QEvent* event) {
  if (event->type() != QEvent::MouseButtonPress && event->type() != QEvent::TouchBegin) return false;
  const QPointF point = static_cast<QPointerEvent*>(event)->point(0).scenePosition();
  const QQuickItem *touched = HitTest(window()->contentItem(), point), *list = parentItem();
  while (list && !qobject_cast<const ScrollView*>(list)) list = list->parentItem();
  // Touching something on top of the page, such as a confirmation dialog, doesn't close the row.
  const QQuickItem* page = list && list->parentItem() ? list->parentItem() : window()->contentItem();
  if (!isAncestorOf(touched) && (touched == page || page->isAncestorOf(touched))) Close();
  return false;
}
