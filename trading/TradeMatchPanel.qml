import Trading

TradeMatchCreateHandler {
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  tradeCentralAnimationHandler: body.central
  wantedCards: body.wanted
  ComposerBody {
    id: body
    wantHint: "Search cards you can get"
    giveHint: "Search your cards"
  }
}
