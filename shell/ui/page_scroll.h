#pragma once
#include "engine/scroll_view.h"
#include "shell/ui/wheel_turn.h"

// A strip of pages that comes to rest on one of them. Its dots are bound to currentPage.
class PageScroll : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(PageScrollBase)
  Q_PROPERTY(int count MEMBER count)
  Q_PROPERTY(int currentPage READ CurrentPage WRITE OnPageSelect NOTIFY currentPageChanged)
  Q_PROPERTY(int pageDistance MEMBER pageDistance)
  Q_PROPERTY(int changeValue MEMBER changeValue)
  Q_PROPERTY(double speed MEMBER speed)
 public:
  explicit PageScroll(QQuickItem* parent = nullptr);

  int count = 0;
  int pageDistance = 1536;
  int changeValue = 40;  // how far a page is pulled before the next one comes
  double speed = 15;     // how fast it does

  int CurrentPage() const { return currentPage_; }
  Q_INVOKABLE void OnPageSelect(int index);

 signals:
  void currentPageChanged();

 protected:
  void wheelEvent(QWheelEvent* event) override;

 private:
  void OnEndDrag();
  void Glide(double seconds);

  int currentPage_ = 0;
  WheelTurn wheel_;
  Frames::Id glide_ = 0;
};
