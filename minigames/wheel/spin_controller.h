#pragma once
#include <QSize>

#include "api/models/spin_wheel.h"
#include "engine/audio.h"
#include "engine/frames.h"
#include "minigames/wheel/wheel_reward_data.h"

class SpinWheelPanel;

// A wheel with eight prizes. The server chooses the prizes, and the app chooses where the wheel stops.
class SpinController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mWheel)  // the part that turns
  // The prizes, clockwise; the first one is under the pointer at rotation 0.
  PARTS(WheelRewardData, mWheelRewards)
  Q_PROPERTY(int specials MEMBER specials NOTIFY changed)  // bit mask of the prizes to highlight
  Q_PROPERTY(QString buyText READ BuyText NOTIFY changed)  // the button's text, such as "BUY 3 SPINS"
  // total price of the spins that the button offers, in coins
  Q_PROPERTY(int buyPrice MEMBER mBuyPrice NOTIFY changed)
  // Size of the texture that the wheel is drawn into, in pixels.
  Q_PROPERTY(QSize textureSize READ TextureSize NOTIFY textureSizeChanged)
  Q_PROPERTY(double bend MEMBER bend NOTIFY turned)  // how far the pointer is bent, in degrees
  Q_PROPERTY(int ticks MEMBER ticks NOTIFY turned)   // number of pins that have passed the pointer
  // how much the screen is darkened as the wheel slows down, from 0 to 1
  Q_PROPERTY(double suspense MEMBER suspense NOTIFY turned)

 public:
  SpinController();
  void SetData(SpinWheelPanel* panel, const Spins& data, int no_of_spins, int buy_price);
  Q_INVOKABLE void OnSpinClicked();
  Q_INVOKABLE void OnBuySpinNowClicked();
  bool IsSpinning() const;
  QSize TextureSize() const;

 signals:
  void textureSizeChanged();
  void turned();

 private:
  void SpinTheWheel(double time, double maxAngle);
  void BendPointer(double before, double passed);
  void ClaimReward();
  void ShowReward(const WheelRewardsData& won, const WheelRewardsData& next);
  void UpdateWheelReward(const WheelRewardsData& next);
  void FinishSpin();
  QString BuyText() const;

  QPointer<SpinWheelPanel> mSpinWheelPanel;
  Spins mWheelData;
  int mBuyPrice = 0, mNoOfSpins = 0, mIndexAt = 0, specials = 0, ticks = 0;
  double bend = 0, suspense = 0, sinceTick = 1;
  AudioSource* const mAudioSpinning;
  Frames::Id turning = 0;
};
