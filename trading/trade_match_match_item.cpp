#include "trading/trade_match_match_item.h"

#include "shell/navigation/alert_view_controller.h"
#include "trading/trade_match_select_matches.h"

void TradeMatchMatchItem::SetData(const TradeMatchData& user, TradeMatchSelectMatches* screen) {
  mData = user;
  screen_ = screen;
  Show({.user_id = user.u_id, .nick_name = user.user_full_name, .profile_picture = user.user_profile_img},
       QString::number(user.user_team_id), user.n);
}

bool TradeMatchMatchItem::IsSelected() const { return screen_ && screen_->IsSelected(mData); }

void TradeMatchMatchItem::OnClickSelected() {
  if (!IsSelected() && !screen_->CanSelectItem()) return Inform("INFO", "YOU CAN SELECT ONLY 5 PLAYERS MAX");
  screen_->OnSelection(mData);
  emit changed();
}
