#include "shell/ui/page_scroll.h"

#include "shell/play_sound_manager.h"

PageScroll::PageScroll(QQuickItem* parent) : ScrollView(parent) {
  isHorizontal = true;
  isVertical = false;
  connect(this, &ScrollView::dragStarted, this, [this] {
    Frames::Stop(glide_);
    PlaySoundManager::PlaySound(ESoundEffect::swipe_Tutorials);
  });
  connect(this, &ScrollView::dragEnded, this, &PageScroll::OnEndDrag);
}

void PageScroll::OnEndDrag() {
  Stop();
  const double pulled = Offset().x() - currentPage_ * pageDistance;
  OnPageSelect(currentPage_ + (pulled > changeValue) - (pulled < -changeValue));
}

void PageScroll::OnPageSelect(int index) {
  index = qBound(0, index, qMax(0, count - 1));
  Frames::Stop(glide_);
  glide_ = Frames::Each(this, [this](double seconds) { Glide(seconds); });
  if (index == currentPage_) return;
  currentPage_ = index;
  emit currentPageChanged();
}

void PageScroll::Glide(double seconds) {
  const double target = currentPage_ * pageDistance, rest = target - Offset().x();
  if (qAbs(rest) < 0.5) Frames::Stop(glide_);
  SetOffset({qAbs(rest) < 0.5 ? target : Offset().x() + rest * qMin(1.0, seconds * speed), Offset().y()});
}

void PageScroll::wheelEvent(QWheelEvent* event) {
  const int way = wheel_.Take(event, currentPage_, count);
  if (way && !Frames::IsRunning(glide_))
    OnPageSelect(currentPage_ + way);  // a swing doesn't rush through all pages
}
