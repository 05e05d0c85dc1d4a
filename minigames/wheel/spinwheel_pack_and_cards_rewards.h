#pragma once
#include "api/models/spin_wheel.h"
#include "engine/animator.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/card_face.h"

// Shows a card that the user has won, or a preview of a pack on the wheel. Swiping down closes the pop-up.
class SpinwheelPackAndCardsRewards : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Animator, mAnimator)
  PART(CardFace, mImageCard)
  PART(RemoteImageBehaviour, mImagePack)
  Q_PROPERTY(QString text MEMBER text NOTIFY changed)
  Q_PROPERTY(bool isCard MEMBER isCard NOTIFY changed)
  Q_PROPERTY(bool isPreview READ IsPreview NOTIFY changed)
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY changed)

 public:
  SpinwheelPackAndCardsRewards() { backSound.clear(); }
  // `trigger` is the first clip to play: "StartClaim" for a prize, or "StartSelected" for a preview.
  static void Open(const WheelRewardsData& data, const QString& trigger, const Callback<>& closed = {});
  void OnBack() override;
  Q_INVOKABLE void OnClaimClicked() { Close("EndClaim"); }
  Q_INVOKABLE void OnEndDrag() { Close("EndSelected"); }

  // ---- Called by the animations
  Q_INVOKABLE void OnEnableClaimButton();
  Q_INVOKABLE void OnPlayCloseSound();
  Q_INVOKABLE void OnDestoryObject();

 private:
  void SetData(const WheelRewardsData& data, const QString& trigger, const Callback<>& closed);
  bool IsPreview() const { return mTrigger == "StartSelected"; }
  void Close(const QString& trigger);

  QString mTrigger, text;
  Callback<> mCallback;
  bool isCard = false, canClaim = false, isClosing = false;
};
