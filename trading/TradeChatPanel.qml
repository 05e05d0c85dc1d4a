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
    TradeSheet {
      id: trade
      width: parent.width
      height: Math.max(480, Math.min(720, view.height / 3))
    }
  }
}
