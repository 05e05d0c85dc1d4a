#pragma once
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"

struct LevelsDetail;

// Shows how much XP the user needs for the next level, and which activities earn XP.
class LevelInfoView : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString xpNeedText MEMBER xpNeedText NOTIFY changed)
  // one map per activity, with the keys "description" and "xpValue"
  Q_PROPERTY(QVariantList rows MEMBER rows NOTIFY changed)
  Q_PROPERTY(bool isLoading MEMBER isLoading NOTIFY changed)

 public:
  LevelInfoView() : BackHandler(BackPriority::PopUp) {}
  static void Open(const LevelsDetail& level);

  QString xpNeedText;
  QVariantList rows;
  bool isLoading = true;

  void SetView(int xpNeed);
  Q_INVOKABLE void OnCloseAction();
  void OnBack() override { OnCloseAction(); }

 signals:
  void changed();

 protected:
  void OnFirstActive() override { LoadActivities(); }

 private:
  void LoadActivities();
  Hold cover_;
};
