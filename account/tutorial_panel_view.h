#pragma once
#include "account/tab_view_controller.h"

// A tutorial with several pages, shown in a given area of the screen.
class TutorialPanelView : public TabViewController {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, scrollViewTrans)

 public:
  void SetData(const QRectF& area) {
    scrollViewTrans->setPosition(area.topLeft());
    scrollViewTrans->setSize(area.size());
  }
};
