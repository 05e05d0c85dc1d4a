#pragma once
#include "shell/navigation/pop_up_view.h"

// Shows the free covers that the user has just claimed.
class DailyBonusData : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)
  Q_PROPERTY(int sleeves MEMBER sleeves NOTIFY changed)
  Q_PROPERTY(int hardCovers MEMBER hardCovers NOTIFY changed)

 public:
  DailyBonusData() : PopUpView(BackPriority::Bonus) {}
  void SetCoversInfo(int baseCovers, int insertCovers);
  Q_INVOKABLE void PopUpButtonAction() { OnCancelAction(); }

 protected:
  void OnCreated() override;

 private:
  QString descriptionText;
  int sleeves = 0, hardCovers = 0;
  Hold screenHold_;
};
