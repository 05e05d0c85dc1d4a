#pragma once
#include "shell/navigation/pop_up_view.h"

struct LevelsDetail;

// Shows how much XP the user needs for the next level, and which activities earn XP.
class LevelInfoView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString xpNeedText MEMBER xpNeedText NOTIFY changed)
  // one map per activity, with the keys "description" and "xpValue"
  Q_PROPERTY(QVariantList rows MEMBER rows NOTIFY changed)
  Q_PROPERTY(bool isLoading MEMBER isLoading NOTIFY changed)

 public:
  static void Open(const LevelsDetail& level);

  QString xpNeedText;
  QVariantList rows;
  bool isLoading = true;

  void SetView(int xpNeed);

 protected:
  void OnFirstActive() override { LoadActivities(); }

 private:
  void LoadActivities();
  Hold cover_;
};
