#pragma once
#include "engine/node.h"
#include "engine/task.h"

// Turns the pages of the landing screen's banners, there and back.
class LaunchScreenPageScroll : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, panel)  // holds the banners side by side and moves

 public:
  static constexpr int pageDistance = 1536;

  void UpdateBanner();
  void OnPageSelect(int index);
  void Animate(int index);  // marks the dot of a page

  int currentPage = 0;
  QList<QPointer<QQuickItem>> pageDots;

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  Task Turn();
  Task LerpWithSpeed(double speed);

  int previousPage = 0;
  bool mIncrement = true;
  RunningTask turning, sliding;
};
