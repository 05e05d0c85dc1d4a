#include "trading/collector_cell.h"

#include "engine/markup.h"
#include "shell/game_manager.h"

void CollectorCell::Show(const BaseUserDetails& user, const QString& teamId, int cards) {
  userId_ = user.user_id;
  username = Markup::Escape(user.nick_name.toUpper());
  playerCards =
      cards < 1'000'000 ? QString::number(cards) : QString("%L1 M").arg((cards + 500'000) / 1'000'000);
  emit changed();
  picture->Load(user.profile_picture, user.nick_name);
  teamLogo->SetSprite({});
  GameManager::GetInstance()->GetTeamLogo(teamId, {this, [this, id = userId_](const Sprite& logo) {
                                                     if (id == userId_) teamLogo->SetSprite(logo);
                                                   }});
}
