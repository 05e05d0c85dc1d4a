import Trading

TradeMatchCreateHandler {
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  tradeCentralAnimationHandler: body.central
  wantedCards: body.fixedWants
  ComposerBody {
    id: body
    wantHint: "Search cards to trade for"
    giveHint: "Search your cards"
  }
}
