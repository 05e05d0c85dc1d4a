import Trading

TradeCreateViewController {
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  tradeCentralAnimationHandler: body.central
  ComposerBody {
    id: body
    isNeeded: true
    wantHint: "Search the cards that you need"
    giveHint: "Search your cards"
  }
}
