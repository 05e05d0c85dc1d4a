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

// One notch is one page; the many small steps of a touchpad add up to one.
void PageScroll::wheelEvent(QWheelEvent* event) {
  constexpr int kNotch = 120;
  const QPoint turned = event->angleDelta();
  const int way = turned.x() != 0 ? turned.x() : turned.y();
  // At its end it leaves the wheel to the view around it.
  if (way > 0 ? currentPage_ == 0 : currentPage_ >= count - 1) return event->ignore();
  if (Frames::IsRunning(glide_)) return;  // a swing of the wheel doesn't rush through all pages
  turned_ += way;
  if (qAbs(turned_) < kNotch) return;
  OnPageSelect(currentPage_ + (turned_ > 0 ? -1 : 1));
  turned_ = 0;
}
