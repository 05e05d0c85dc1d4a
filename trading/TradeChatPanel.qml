import QtQuick
import Chat
import Trading
import Ui

TradeChat {
  id: view
  content: body.list
  textField: body.field
  tradeCell: trade

  SubPage {
    ChatBody {
      id: body
      room: view
      anchors.fill: parent
      headHeight: trade.height
      list.cap: 20
      field.characterLimit: 300
    }
    // What they talk about: small in a low window, so that there is room for the talk.
    TradeMatchTradeCell {
      id: trade
      readonly property real side: (width - 2 * Theme.margin - 90) / 2
      mPlayerProfile: face
      mTradeType: kind
      mPlayerName: name
      mCardsCount: count
      mTradeTimer: time
      mCardsGive: gives
      mCardsWant: wants
      width: parent.width
      height: gives.y + gives.height + 30

      component Heading: Caption { y: 150; fontSize: Theme.note; color: Theme.dim }
      UserPicture { id: face; x: Theme.margin; y: 10; width: 120; height: 120 }
      Caption { id: kind; x: 196; y: 4; fontSize: 38; color: Theme.cyan }
      Caption { id: name; x: 196; y: 38; width: time.x - x - 30; fontSize: 64 }
      Label { id: count; x: 196; y: 100; color: Theme.dim; fontSize: Theme.small }
      Caption { id: time; anchors { right: parent.right; rightMargin: Theme.margin } y: 30; color: Theme.silver; fontSize: Theme.action }
      Heading { x: gives.x; text: "YOU GIVE" }
      Heading { x: wants.x; text: "YOU GET"; color: Theme.cyan }
      TradeCards { id: gives; x: Theme.margin; y: 206; width: trade.side; height: Math.max(110, Math.min(260, view.height / 9)) }
      Icon { x: (parent.width - width) / 2; y: gives.y + (gives.height - height) / 2; width: 58; height: 58; name: "trade"; color: Theme.gold }
      TradeCards { id: wants; x: parent.width - Theme.margin - width; y: gives.y; width: trade.side; height: gives.height }
    }
  }
}
