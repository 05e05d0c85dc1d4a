import Trading

TradeCreateViewController {
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  wantedCards: body.wanted
  tradeCentralAnimationHandler: body.central
  ComposerBody {
    id: body
    wantHint: "Search cards you need"
    wantTask: "CHOOSE CARDS YOU WANT, OR TAKE OFFERS"
    giveHint: "Search your cards"
  }
}
