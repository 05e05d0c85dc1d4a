#pragma once
#include "engine/node.h"

// One sort option, with a button for each direction.
class CommonFilterSortItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title MEMBER title NOTIFY changed)
  Q_PROPERTY(int sortByValue MEMBER sortByValue NOTIFY changed)  // the server's number for this option
  Q_PROPERTY(CommonSortStatus status MEMBER status NOTIFY changed)
  Q_PROPERTY(CommonSortStatus defaultDirection MEMBER defaultDirection NOTIFY changed)

 public:
  enum CommonSortStatus { Ascending, Descending, None };
  Q_ENUM(CommonSortStatus)

  QString title;
  int sortByValue = 0;
  CommonSortStatus status = None;
  // the sort direction if the list is sorted by this option by default, otherwise None
  CommonSortStatus defaultDirection = None;

  // Tapping the selected direction again deselects it.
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
  void SetStatus(CommonSortStatus newStatus) {
    status = newStatus;
    emit changed();
  }
};
