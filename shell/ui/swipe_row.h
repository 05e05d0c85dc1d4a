#pragma once
#include "shell/ui/page_scroll.h"

// A list row that can be swiped open to reveal a button. Touching anything else on the page closes it, so
// only one row is open at a time.
class SwipeRow : public PageScroll {
  Q_OBJECT
  QML_NAMED_ELEMENT(SwipeRowBase)
  Q_PROPERTY(bool isOpen READ IsOpen NOTIFY currentPageChanged)
  Q_PROPERTY(int buttonWidth MEMBER kButtonWidth CONSTANT)
 public:
  static constexpr int kButtonWidth = 480;
  explicit SwipeRow(QQuickItem* parent = nullptr);

  bool IsOpen() const { return CurrentPage() == 1; }
  Q_INVOKABLE void Close() { OnPageSelect(0); }
  void CloseInstantly();  // closes without animation; call this before the row is reused for another entry

 protected:
  void OnDeactivated() override { CloseInstantly(); }
  bool eventFilter(QObject* watched, QEvent* event) override;
  void wheelEvent(QWheelEvent* event) override { event->ignore(); }  // lets the mouse wheel scroll the list
};
