#include "cardhunter/daily_bonus_data.h"

#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

void DailyBonusData::OnCreated() {
  screenHold_ = UIManager::Instance()->UINatigationController->Cover();
  Frames::After(this, 0.5, [] { PlaySoundManager::PlaySound(ESoundEffect::claim_Reward); });
}

void DailyBonusData::SetCoversInfo(int baseCovers, int insertCovers) {
  sleeves = baseCovers;
  hardCovers = insertCovers;
  QStringList lines;
  const auto add = [&lines](int count, const char* kind) {
    if (count > 0)
      lines << QString("<color=#FFFFFFFF>%1</color> %2%3").arg(count).arg(kind, count > 1 ? "S" : "");
  };
  add(baseCovers, "SLEEVE");
  add(insertCovers, "HARD COVER");
  if (!lines.isEmpty()) descriptionText = "YOU GOT " + lines.join('\n');
  emit changed();
}
