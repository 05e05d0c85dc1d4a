import Trading
import Ui

TradeMatchCreateHandler {
  wantSide: body.wantSide
  giveSide: body.giveSide
  cardWantTab: body.wantTab
  cardGiveTab: body.giveTab
  tradeCentralAnimationHandler: body.central
  wantedCards: wanted
  ComposerBody {
    id: body
    wantHint: "Search the cards that you can get"
    giveHint: "Search your cards"
    Caption { visible: wanted.visible; x: 890; y: 70; text: "FOR"; color: Theme.cyan }
    TradeCards { id: wanted; visible: count > 0; x: 1000; y: 16; width: parent.width - x - Theme.margin; height: 170 }
  }
}
