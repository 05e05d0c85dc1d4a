#pragma once
#include "engine/node.h"

// One sort option, with a button for each direction.
class CommonFilterSortItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title MEMBER title NOTIFY changed)
  // the value sent to the server for this option
  Q_PROPERTY(int sortByValue MEMBER sortByValue NOTIFY changed)
  Q_PROPERTY(CommonSortStatus status MEMBER status NOTIFY changed)
  Q_PROPERTY(CommonSortStatus defaultDirection MEMBER defaultDirection NOTIFY changed)

 public:
  enum CommonSortStatus { Ascending, Descending, None };
  Q_ENUM(CommonSortStatus)

  QString title;
  int sortByValue = 0;
  CommonSortStatus status = None;
  // sort direction if this is the list's default sort option, otherwise None
  CommonSortStatus defaultDirection = None;

  // Tapping the selected direction again deselects it.
  Q_INVOKABLE void TapAscendAction() { Tap(Ascending); }
  Q_INVOKABLE void TapDescendAction() { Tap(Descending); }
  void UnSelectItem() { SetStatus(None); }

 signals:
  void tapped();

 private:
  void Tap(CommonSortStatus direction) {
    SetStatus(status == direction ? None : direction);
    emit tapped();
  }
  void SetStatus(CommonSortStatus newStatus) {
    status = newStatus;
    emit changed();
  }
};
