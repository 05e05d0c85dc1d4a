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
    // The trade that the chat is about. It is smaller in short windows, to leave room for the messages.
    TradeSheet {
      id: trade
      width: parent.width
      height: Math.max(480, Math.min(720, view.height / 3))
    }
  }
}
