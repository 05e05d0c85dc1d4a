#include "shell/ui/page_scroll.h"

#include <cmath>

#include "engine/button.h"

PageScroll::PageScroll(QQuickItem* parent) : ScrollView(parent) {
  isHorizontal = true;
  isVertical = false;
  connect(this, &ScrollView::dragStarted, this, [this] {
    Frames::Stop(glide_);
    if (Tappable::play && !sound.isEmpty()) Tappable::play(sound);
  });
  connect(this, &ScrollView::dragEnded, this, &PageScroll::OnEndDrag);
}

void PageScroll::OnEndDrag() {
  Stop();
  const double dragDistance = Offset().x() - (first_ + currentPage_) * pageDistance;
  OnPageSelect(currentPage_ + (dragDistance > changeValue) - (dragDistance < -changeValue));
}

void PageScroll::OnPageSelect(int index) {
  if (first_) {
    if (!rounds_) index = qMax(0, index);
    // When the user scrolls past the last or first page, jumps by a full set of pages to a position that
    // looks the same. That way, the strip never ends.
    const int page = (index + count) % count;
    rounds_ += (index - page) / count;
    SetOffset(Offset() + QPointF((page - index) * pageDistance, 0));
    index = page;
  }
  index = qBound(0, index, qMax(0, count - 1));
  Frames::Stop(glide_);
  glide_ = Frames::EveryFrame(this, [this](double seconds) { Glide(seconds); });
  if (index == currentPage_) return;
  currentPage_ = index;
  emit currentPageChanged();
}

void PageScroll::Glide(double seconds) {
  const double target = (first_ + currentPage_) * pageDistance, remaining = target - Offset().x();
  if (qAbs(remaining) < 0.5) Frames::Stop(glide_);
  SetOffset(
      {qAbs(remaining) < 0.5 ? target : Offset().x() + remaining * qMin(1.0, seconds * speed), Offset().y()});
}

void PageScroll::MakeEndless() {
  const QList<QQuickItem*> pages = Content()->childItems();
  count = int(pages.size());
  first_ = count > 1 ? count : 0;
  for (QQuickItem* page : pages) page->setSize(size());
  Frames::Stop(glide_);
  Content()->setWidth((2 * first_ + count) * pageDistance);
  connect(this, &ScrollView::valueChanged, this, &PageScroll::Arrange, Qt::UniqueConnection);
  currentPage_ = rounds_ = 0;
  SetOffset({double(first_ * pageDistance), 0});
  Arrange();
  emit countChanged();
  emit currentPageChanged();
}

// Hides the pages outside the view. In an endless strip, first moves each page to whichever of its repeated
// positions is nearest the view.
void PageScroll::Arrange() {
  const double viewPosition = Offset().x() / pageDistance;
  const QList<QQuickItem*> pages = Content()->childItems();
  for (int i = 0; i < pages.size(); ++i) {
    const double position = first_ ? i + count * std::round((viewPosition - i) / count) : i;
    pages[i]->setX(position * pageDistance);
    pages[i]->setVisible(qAbs(position - viewPosition) < 1 && (rounds_ || position >= first_));
  }
}

void PageScroll::wheelEvent(QWheelEvent* event) {
  // Leave vertical scrolling to the surrounding view. An endless strip would otherwise handle every wheel
  // event, so the view could never scroll.
  const QPoint delta = event->angleDelta();
  if (first_ && qAbs(delta.x()) <= qAbs(delta.y())) return event->ignore();
  const int steps = first_ ? wheel_.StepsFrom(event, 1, 3) : wheel_.StepsFrom(event, currentPage_, count);
  if (steps && !Frames::IsRunning(glide_))
    OnPageSelect(currentPage_ + steps);  // moves one page at a time, no matter how fast the mouse wheel turns
}
