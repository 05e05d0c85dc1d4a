import Trading

TradeCreateViewController {
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  wantedCards: body.fixedWants
  tradeCentralAnimationHandler: body.central
  ComposerBody {
    id: body
    wantHint: "Search cards you need"
    wantInstructions: "PICK CARDS, OR SKIP THIS FOR ANY OFFER"
    giveHint: "Search your cards"
  }
}
