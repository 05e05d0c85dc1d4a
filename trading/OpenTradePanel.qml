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
    wantHint: "Search the cards that you need"
    wantTask: "CHOOSE WHAT YOU WANT, OR LEAVE IT OPEN"
    giveHint: "Search your cards"
  }
}
