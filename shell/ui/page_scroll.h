#pragma once
#include "engine/scroll_view.h"
#include "shell/ui/wheel_stepper.h"

// A horizontal strip of pages that snaps to a page at the end of each swipe.
class PageScroll : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(PageScrollBase)
  Q_PROPERTY(int count MEMBER count NOTIFY countChanged)
  Q_PROPERTY(int currentPage READ CurrentPage WRITE OnPageSelect NOTIFY currentPageChanged)
  Q_PROPERTY(int pageDistance MEMBER pageDistance)
  Q_PROPERTY(int changeValue MEMBER changeValue)
  Q_PROPERTY(double speed MEMBER speed)
  Q_PROPERTY(QString sound MEMBER sound)
 public:
  explicit PageScroll(QQuickItem* parent = nullptr);

  int count = 0;
  int pageDistance = 1536;
  int changeValue = 40;  // minimum drag distance for switching pages, in canvas units
  double speed = 15;     // speed of the animation to a page; higher is faster
  // played when the user starts to drag; empty for no sound
  QString sound = "swipe_Tutorials";

  int CurrentPage() const { return currentPage_; }
  // Scrolls to a page. In an endless strip, an index past the last page wraps around to the first one.
  Q_INVOKABLE void OnPageSelect(int index);

  // Turns the content's child items into an endless strip of pages, each as large as the view, and returns to
  // the first page. A single page doesn't repeat. Call this again after adding or removing pages.
  void MakeEndless();

 signals:
  void countChanged();
  void currentPageChanged();

 protected:
  void wheelEvent(QWheelEvent* event) override;

 private:
  void OnEndDrag();
  void Glide(double seconds);
  void Arrange();

  int currentPage_ = 0;
  // Number of page positions to the left of the first page. An endless strip has room for another full set of
  // pages on each side; otherwise, this is 0.
  int first_ = 0;
  // The net number of times the user has wrapped around from the last page to the first. While it's 0, they
  // can't scroll back from the first page.
  int rounds_ = 0;
  WheelStepper wheel_;
  Frames::Id glide_ = 0;
};
