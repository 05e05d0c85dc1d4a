import Trading

TradeMatchCreateHandler {
  id: view
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  tradeCentralAnimationHandler: body.central
  ComposerBody {
    id: body
    isNeeded: view.isMatch
    wantHint: "Search the cards that you can get"
    giveHint: "Search your cards"
  }
}
