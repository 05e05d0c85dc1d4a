#pragma once
#include "shell/navigation/tab_view_controller.h"

// A tutorial that is leafed through like the pages of a TabViewController.
class TutorialPanelView : public TabViewController {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, scrollViewTrans)

 public:
  void SetData(const QRectF& place) {
    scrollViewTrans->setPosition(place.topLeft());
    scrollViewTrans->setSize(place.size());
  }
};
