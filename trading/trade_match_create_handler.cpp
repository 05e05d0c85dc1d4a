#include "trading/trade_match_create_handler.h"

#include "shell/navigation/ui_manager.h"

TradeMatchCreateHandler* TradeMatchCreateHandler::Create() {
  return UIManager::Instance()->CreateSubScreen<TradeMatchCreateHandler>(
      "Prefabs/TradeMatch/TradeMatchCreateHandler");
}

void TradeMatchCreateHandler::OpenForMatch() {
  TradeMatchCreateHandler* view = Create();
  if (!view) return;
  view->wantSide->selected->Begin(1);
  view->wantSide->Begin({.from = CardSource::Needed});
  view->giveSide->Begin({.from = CardSource::Own});
  view->ShowSide(false);
}

void TradeMatchCreateHandler::OpenForFriend(const QString& userId) {
  TradeMatchCreateHandler* view = Create();
  if (!view) return;
  view->eTradeType = ETradeType::direct;
  view->friend_id = userId;
  emit view->begun();
  view->wantSide->Begin({.from = CardSource::Partner, .friend_id = userId});
  view->giveSide->Begin({.from = CardSource::Own});
  view->ShowSide(false);
}

void TradeMatchCreateHandler::OpenForUpdate(const TradeResponse&, const TradeDetailsModel&) {}

TradeComposer::Icon TradeMatchCreateHandler::CentralIcon() const {
  using enum OpenTradeCentralAnimationHandler::Icon;
  const bool wants = wantSide->selected->Count(), gives = giveSide->selected->Count();
  if (!IsGiving()) return wants ? RightArrow : Quarv;
  return !gives ? Quarv : wants ? CheckMark : LeftArrow;
}

void TradeMatchCreateHandler::OnCentralAction() {
  if (!IsGiving() && wantSide->selected->Count()) ShowSide(true);
}
