#pragma once
#include "api/models/spin_wheel.h"
#include "engine/sprite.h"
#include "shell/navigation/pop_up_view.h"

// Shows a prize that is neither a card nor a pack.
class SpinwheelRewardsPopUp : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Sprite rewardImage MEMBER rewardImage NOTIFY changed)
  Q_PROPERTY(QString rewardValueText MEMBER rewardValueText NOTIFY changed)

 public:
  static void Open(const WheelRewardsData& reward, const Callback<>& closed);
  Q_INVOKABLE void ButtonAction();
  void OnBack() override { ButtonAction(); }

 private:
  void SetData(const WheelRewardsData& reward, const Callback<>& closed);
  Sprite rewardImage;
  QString rewardValueText;
  Callback<> callback;
};
