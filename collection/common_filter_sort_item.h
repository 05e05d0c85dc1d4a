#pragma once
#include "engine/node.h"

// Something to sort by, one way or the other.
class CommonFilterSortItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title MEMBER title NOTIFY changed)
  Q_PROPERTY(int sortByValue MEMBER sortByValue NOTIFY changed)  // what a request says for it
  Q_PROPERTY(CommonSortStatus status MEMBER status NOTIFY changed)
  Q_PROPERTY(CommonSortStatus standard MEMBER standard NOTIFY changed)

 public:
  enum CommonSortStatus { Ascending, Descending, None };
  Q_ENUM(CommonSortStatus)

  QString title;
  int sortByValue = 0;
  CommonSortStatus status = None;
  CommonSortStatus standard = None;  // how the list stands while nothing is chosen, if by this

  // The chosen direction is given up by another tap.
  Q_INVOKABLE void TapAscendAction() { Tap(Ascending); }
  Q_INVOKABLE void TapDescendAction() { Tap(Descending); }
  void UnSelectItem() { SetStatus(None); }

 signals:
  void changed();
  void tapped();

 private:
  void Tap(CommonSortStatus direction) {
    SetStatus(status == direction ? None : direction);
    emit tapped();
  }
  void SetStatus(CommonSortStatus now) {
    status = now;
    emit changed();
  }
};
