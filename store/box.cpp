#include "store/box.h"

#include "shell/format_count.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/vip_manager.h"

QColor Box::hexToColor(QString text) {
  text.remove("0x").remove('#');
  if (text.size() < 6) return {};
  return QColor("#" + (text.size() == 8 ? text.mid(6) : QString()) + text.left(6));
}

void Box::Completion::operator()() const {
  callBack();
  if (GameManager* game = GameManager::GetInstance()) game->vipManager->Celebrate(expireTime);
}

// During a scene change, there is no canvas to show the animation on, so this calls `completion` immediately
// and returns `nullptr`.
Box* Box::Create(const Completion& completion) {
  Box* box = UIManager::Instance()->UINatigationController->topCanvasTrans
                 ? PopUpView::Open<Box>("Prefabs/Store/Box")
                 : nullptr;
  if (!box) {
    completion();
    return nullptr;
  }
  box->completion = completion;
  box->boxAnimator->Play("BoxOpen");
  PlaySoundManager::PlaySound(ESoundEffect::box_Opening);
  return box;
}

void Box::SetView(Content newContent, int newCount, const QString& newTitle) {
  content = newContent;
  count = qBound(1, newCount, int(packImages.size()));
  title = newTitle;
  emit changed();
}

void Box::Open(const std::vector<PackDetail>& packs, const QString& imageUrl, const QString& color,
               int vipSeconds) {
  Box* box = Create({vipSeconds, {}});
  if (!box) return;
  const int count = int(packs.size());
  if (const QColor customColor = hexToColor(color); customColor.isValid()) box->color = customColor;
  box->SetView(Packs, count, FormatCount(count, "PACK"));
  // The images load while the box is still closed. If one fails to load, a drawing replaces it.
  box->lidImage->Load(imageUrl);
  for (int i = 0; i < qMin(count, int(box->packImages.size())); ++i)
    box->packImages[i]->Load(packs[size_t(i)].abs_pack_thumb_image_url);
}

void Box::OpenCovers(CoverType type) {
  const bool isHard = type == CoverType::insertCover;
  if (Box* box = Create({}))
    box->SetView(isHard ? HardCovers : Sleeves, 3, isHard ? "HARD COVERS" : "SLEEVES");
}

void Box::OpenReward(const CollectionRewards& reward, const QString& title, Callback<> ended) {
  static const QHash<CommonRewardType, Content> contents = {{CommonRewardType::Box, Boxes},
                                                            {CommonRewardType::HardCovers, HardCovers},
                                                            {CommonRewardType::Sleeves, Sleeves},
                                                            {CommonRewardType::Cards, Cards}};
  Box* box = Create({0, std::move(ended)});
  if (!box) return;
  box->SetView(contents.value(reward.RewardType(), Packs), reward.count, title);
  for (RemoteImageBehaviour* image : box->packImages) image->Load(reward.image_url);
}

void Box::OnDestroyed() { std::exchange(completion, {})(); }
