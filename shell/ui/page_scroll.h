#pragma once
#include "engine/scroll_view.h"
#include "shell/ui/wheel_turn.h"

// A strip of pages that comes to rest on one of them. Its dots are bound to currentPage.
class PageScroll : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(PageScrollBase)
  Q_PROPERTY(int count MEMBER count NOTIFY countChanged)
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
  // In a strip without ends, the first page follows the last one.
  Q_INVOKABLE void OnPageSelect(int index);

  // Makes a strip without ends of the items that stand in its content, each a page as large as the view; with
  // only one it stays where it is. To be called again when pages have come or gone: it begins anew.
  void RunOn();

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
  int first_ = 0;   // where the first page stands: in a strip without ends there is a round on either side
  int rounds_ = 0;  // completed in a strip without ends; nothing comes before the first page of the first one
  WheelTurn wheel_;
  Frames::Id glide_ = 0;
};
