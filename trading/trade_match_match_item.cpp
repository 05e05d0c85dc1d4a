#include "trading/trade_match_match_item.h"

#include <QLocale>

#include "shell/game_manager.h"
#include "trading/trade_match_select_matches.h"

void TradeMatchMatchItem::SetData(const TradeMatchData& user, TradeMatchSelectMatches* screen) {
  mData = user;
  screen_ = screen;
  player->SetData(user);
  mPlayerCards->SetText(user.n < 1'000'000 ? QString::number(user.n)
                                           : QLocale().toString(qRound(user.n / 1e6)) + " M");
  mTeamIcon->SetSprite({});
  GameManager::GetInstance()->GetTeamLogo(QString::number(user.user_team_id),
                                          {this, [this, id = user.u_id](const Sprite& logo) {
                                             if (id == mData.u_id) mTeamIcon->SetSprite(logo);
                                           }});
  emit filled();
}

bool TradeMatchMatchItem::IsSelected() const { return screen_ && screen_->IsSelected(mData); }

void TradeMatchMatchItem::OnClickSelected() {
  if (!screen_->IsSelected(mData) && !screen_->CanSelectItem())
    return Inform("INFO", "YOU CAN SELECT ONLY 5 PLAYERS MAX");
  screen_->OnSelection(mData);
  emit filled();
}
