#include "contests/captain_item.h"

#include "contests/line_up.h"
#include "engine/markup.h"
#include "shell/game_manager.h"

void CaptainItem::SetData(const Position& position, bool isFlex) {
  playerNameText = Markup::Escape(position.player_name.toUpper());
  positionText = (isFlex ? "FLEX/" : "") + position.player_position.toUpper();
  multiplier = position.multiplier;
  card->Show(CardIn(position), false);
  GameManager::GetInstance()->GetTeamLogo(QString::number(position.team_id),
                                          {this, [this](const Sprite& logo) { teamIcon->SetSprite(logo); }});
  emit changed();
}

void CaptainItem::SetCaptain(bool captain) {
  isCaptain = captain;
  emit changed();
}
