#include "trading/trade_composer.h"

#include "trading/trade_view_controller.h"

void TradeComposer::OnCreated() {
  for (Toggle* tab : {cardWantTab, cardGiveTab})
    connect(tab, &Toggle::valueChanged, this, [this](bool isOn) {
      if (isOn) Update();
    });
  for (CardsTableView* side : {wantSide, giveSide})
    connect(side->selected, &SelectedCards::changed, this, &TradeComposer::Update);
  connect(tradeCentralAnimationHandler, &Button::clicked, this, [this] { OnCentralAction(); });
}

LeaveQuestion TradeComposer::DiscardQuestion(BarPart part) {
  // Ask only if another tab or the notifications would replace this screen and discard the trade. The coins
  // and level screens open on top of it, and the back button closes it without asking.
  if (part != BarPart::Tab && part != BarPart::Notifications) return {};
  return {"CONFIRM", "ARE YOU SURE YOU WANT TO GO BACK?", "CANCEL", "OK"};
}

void TradeComposer::TakePreselectedCards() {
  auto* hub = TradeViewController::Get();
  const auto preselected = hub ? std::exchange(hub->tradeDetails, std::nullopt) : std::nullopt;
  if (!preselected) return;
  wantSide->selected->SetCards(wantSide->selected->Limit(), preselected->preferred_cards);
  giveSide->selected->SetCards(giveSide->selected->Limit(), preselected->offered_cards);
  drivenFrom = "Collection";
}

void TradeComposer::OnCentralAction() {
  using enum OpenTradeCentralAnimationHandler::Icon;
  switch (CentralIcon()) {
    case Quarv:
      return;
    case LeftArrow:
    case RightArrow:
      return ShowSide(!IsGiving());
    case CheckMark:
      return OnTradeCreateButtonAction();
  }
}

void TradeComposer::Update() { tradeCentralAnimationHandler->SetCentralIcons(CentralIcon()); }
