#pragma once
#include "api/models/contest.h"
#include "shell/navigation/pop_up_view.h"

// What each rank of a contest wins.
class ContestRewardPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, rows)
  Q_PROPERTY(QString contestNameText MEMBER contestNameText NOTIFY changed)

 public:
  static void Open(const ContestData& contest);

 signals:
  void changed();

 private:
  QString contestNameText;
};
