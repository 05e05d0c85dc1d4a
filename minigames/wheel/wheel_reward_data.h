#pragma once
#include "api/models/spin_wheel.h"
#include "engine/button.h"
#include "shell/ui/card_face.h"

class SpinController;

// A prize on the wheel. Tapping a card or pack opens a preview.
class WheelRewardData : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, mCard)
  PART(RemoteImageBehaviour, mPack)
  Q_PROPERTY(Kind kind READ GetKind NOTIFY loaded)
  Q_PROPERTY(QString text READ Text NOTIFY loaded)
  Q_PROPERTY(Sprite icon READ GetIcon NOTIFY loaded)

 public:
  enum Kind { Other, Pack, Card };
  Q_ENUM(Kind)

  void LoadReward(const WheelRewardsData& data, SpinController* spinController);
  QString Text() const { return TextOf(mData); }
  // Returns the name of the card or pack. For other prizes, returns a text such as "250 COINS".
  static QString TextOf(const WheelRewardsData& data);

 signals:
  void loaded();

 protected:
  void OnClicked() override;

 private:
  Kind GetKind() const;
  Sprite GetIcon() const;

  WheelRewardsData mData;
  QPointer<SpinController> controller;
};
