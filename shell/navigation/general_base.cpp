#include "shell/navigation/general_base.h"

#include "shell/game_manager.h"
#include "shell/vip_manager.h"

void GeneralBase::componentComplete() {
  BaseView::componentComplete();
  ConvertToVIP(GameManager::GetInstance()->vipManager->isUserVIPEnabled, false);
}

void GeneralBase::ConvertToVIP(bool enable, bool playAnimation) {
  isVIPEnabled_ = enable;
  emit vipChanged();
  for (QQuickItem* text : vipText) text->setProperty("color", enable ? vipColor : regColor);
  for (QQuickItem* text : chatVipText) text->setProperty("color", enable ? chatVipColor : chatRegColor);
  const QList<QQuickItem*>& textures = enable ? vipTextures : regularTextures;
  for (int i = 0; i < qMin(replaceImages.size(), textures.size()); ++i)
    replaceImages[i]->setProperty("source", textures[i]->property("source"));

  Frames::Stop(fade_);
  if (playAnimation)
    FadeUpdate(enable);
  else
    SetVIPShare(enable ? 1 : 0);
}

void GeneralBase::SetVIPShare(double share) {
  for (QQuickItem* image : vipImages) image->setOpacity(share);
  for (QQuickItem* image : regularImages) image->setOpacity(1 - share);
}

void GeneralBase::FadeUpdate(bool enable) {
  SetVIPShare(enable ? 0 : 1);
  fade_ = Frames::Each(this, [this, enable, passed = 0.0](double seconds) mutable {
    passed = qMin(1.0, passed + seconds * speed);
    SetVIPShare(enable ? passed : 1 - passed);
    if (passed >= 1) Frames::Stop(fade_);
  });
}
