#include "shell/reward_celebration.h"

#include "api/me.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/icons.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/play_sound_manager.h"
#include "shell/reward_text.h"

void RewardCelebration::Add(CommonRewardType kind, int count) {
  const bool isCoins = kind == CommonRewardType::Coins, isXP = kind == CommonRewardType::XP;
  const QString text =
      kind == CommonRewardType::VIP ? QString("%1 H OF VIP").arg(count) : RewardText(count, kind);
  if (text.isEmpty()) return;
  const QVariantMap gift{{"kind", isCoins ? "coins"
                                  : isXP  ? "xp"
                                          : ""},
                         {"count", count},
                         {"words", "%1" + text.mid(text.indexOf(u' '))},
                         {"sprite", QVariant::fromValue(Icons::GetRewardSprite(kind))}};
  // Coins go last, on the right, because they fly to the coin balance at the top right.
  isCoins ? gifts.append(gift) : gifts.prepend(gift);
  if (isXP) ShowLevel(count);
}

void RewardCelebration::ShowLevel(int gain) {
  const Score& score = Me().score;
  const DataHandler* data = GameManager::GetInstance()->dataHandler;
  const LevelsDetail* now = data->GetLevelInfo(score.level);
  if (!now || now->PointsDiff() <= 0) return;
  const auto progressAt = [&](int points) {
    return qBound(0.0, double(points - now->start_xp) / now->PointsDiff(), 1.0);
  };
  level = QVariantMap{{"number", QString("%1").arg(score.level, 2, 10, QLatin1Char('0'))},
                      {"color", data->GetLevelBadgeColor()},
                      {"fillColor", QColor(now->level_color)},
                      {"from", progressAt(score.xp_points - gain)},
                      {"to", progressAt(score.xp_points)}};
}

void RewardCelebration::Begin() {
  coins = Me().score.coins;
  CoinsMovingAnimation::Hide();  // the celebration shows its own flying coins
  emit changed();
  PlaySoundManager::PlaySound(ESoundEffect::achievementUnlocked);
}
