#pragma once
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

struct LevelsDetail;

// What the next level takes, and what earns it.
class LevelInfoView : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString xpNeedText MEMBER xpNeedText NOTIFY changed)
  Q_PROPERTY(QVariantList rows MEMBER rows NOTIFY changed)  // { description, xpValue }
  Q_PROPERTY(bool isLoading MEMBER isLoading NOTIFY changed)

 public:
  LevelInfoView() : BackStop(BackOrder::PopUp) {}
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
