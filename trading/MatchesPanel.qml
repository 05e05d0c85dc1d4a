import QtQuick
import Trading
import Ui

TradeMatchSelectMatches {
  id: view
  mTextTradesAvaiable: heading
  tableView: table
  sendButton: send
  SubPage {
    Caption { id: heading; x: Theme.margin; y: 10; width: parent.width - 2 * x; height: 110; bestFit: true; fontSize: Theme.title; color: Theme.head }
    Label { x: Theme.margin; y: 126; text: "Choose up to five. The first who accepts gets the trade."; color: Theme.dim }
    TableView { id: table; anchors { fill: parent; topMargin: 210; bottomMargin: send.height + 2 * Theme.gap } cell: "Prefabs/TradeMatch/TradeMatchMatchItem"; cellHeight: 240; clip: true }
    Button { id: send; isDefault: true; caption: "SEND"; anchors { bottom: parent.bottom; bottomMargin: Theme.gap; horizontalCenter: parent.horizontalCenter } width: 700; onClicked: view.OnClickSendRequest() }
  }
}
