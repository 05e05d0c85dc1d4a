import QtQuick
import Trading
import Ui

TradeMatchSelectMatches {
  id: view
  mTextTradesAvaiable: heading
  tableView: table
  sendButton: send
  sides: sides
  SubPage {
    TradeSides {
      id: sides
      x: Theme.margin; y: 10
      width: parent.width - 2 * x
      height: Math.max(420, Math.min(640, parent.height * 0.3))
      topPadding: 30
      bottomPadding: 30
    }
    Caption {
      id: heading
      x: Theme.margin; y: sides.y + sides.height + 30
      width: parent.width - 2 * x; height: 100
      bestFit: true
      fontSize: 100
      color: Theme.head
    }
    Label {
      id: note
      x: Theme.margin; y: heading.y + 106
      text: "Choose up to 5. The first to accept gets the trade."
      color: Theme.dim
    }
    TableView {
      id: table
      anchors { fill: parent; topMargin: note.y + 76; bottomMargin: send.height + 2 * Theme.gap }
      cell: "Prefabs/TradeMatch/TradeMatchMatchItem"
      cellHeight: 210
      clip: true
    }
    Button {
      id: send
      isDefault: true
      caption: "SEND"
      anchors { bottom: parent.bottom; bottomMargin: Theme.gap; horizontalCenter: parent.horizontalCenter }
      width: 700
      onClicked: view.OnClickSendRequest()
    }
  }
}
