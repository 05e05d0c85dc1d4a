#pragma once
#include "api/models/contest.h"
#include "shell/navigation/pop_up_view.h"

// Lists the prizes of a contest by rank.
class ContestRewardPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, rows)
  Q_PROPERTY(QString contestNameText MEMBER contestNameText NOTIFY changed)

 public:
  static void Open(const ContestData& contest);

 private:
  QString contestNameText;
};
