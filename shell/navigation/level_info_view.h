#pragma once
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

class Wait;
struct LevelsDetail;

// What the next level takes, and what earns it.
class LevelInfoView : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString xpNeedText MEMBER xpNeedText NOTIFY changed)
  Q_PROPERTY(QVariantList rows MEMBER rows NOTIFY changed)  // { description, xpValue }

 public:
  LevelInfoView() : BackStop(BackOrder::PopUp) {}
  static void Open(const LevelsDetail& level);

  QString xpNeedText;
  QVariantList rows;

  void SetView(int xpNeed);
  Q_INVOKABLE void OnCloseAction();
  void OnBack() override { OnCloseAction(); }

 signals:
  void changed();

 protected:
  void OnFirstActive() override;

 private:
  void LoadActivities(const std::shared_ptr<Wait>& wait);  // retried for as long as the server is silent
  Hold cover_;
};
