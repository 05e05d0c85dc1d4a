#pragma once
#include "shell/ui/page_scroll.h"

// A row of a list that a finger pulls open, to a button at its end. Only one row is open at a time: whatever
// is touched elsewhere on the page closes it.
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
  void Shut();  // at once, for a row that comes to show something else

 protected:
  void OnDeactivated() override { Shut(); }
  bool eventFilter(QObject* watched, QEvent* event) override;
  void wheelEvent(QWheelEvent* event) override { event->ignore(); }  // it moves the list
};
