#include "trading/tc_player_cell.h"

#include "shell/game_manager.h"

void TCPlayerCell::SetData(const TradeMatchData& user) {
  u_id = user.u_id;
  playerName->SetText(Markup::Escape(user.user_full_name));
  playerImage->SetSprite({});
  // It may show somebody else by the time the picture comes.
  const auto show = [this, id = u_id](const Sprite& face) {
    if (id == u_id) playerImage->SetSprite(face);
  };
  GameManager::GetInstance()->GetProfilePic(user.user_profile_img, false, user.user_full_name, {this, show});
}
