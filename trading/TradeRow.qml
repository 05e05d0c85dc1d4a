pragma ComponentBehavior: Bound
import QtQuick
import Trading
import Ui

TradeMatchTradeCell {
  id: row
  readonly property color tone: isOpen ? Theme.green : Theme.cyan  // of its kind
  readonly property real side: (width - 2 * 80 - 90) / 2           // of each, with the arrows between them
  mPlayerProfile: face
  mTradeType: kind
  mPlayerName: name
  mCardsCount: count
  mComment: comment
  mTradeTimer: time
  mTradeBidsCount: bids
  mCardsGive: gives
  mCardsWant: wants
  implicitHeight: captions.length || outcome ? 770 : 620

  component Heading: Caption { y: 194; fontSize: Theme.note; color: Theme.dim }
  component Action: Button {
    required property int place
    visible: place < row.captions.length
    height: 110
    caption: row.captions[place] ?? ""
    kind: row.weights[place] ?? Button.Quiet
    onClicked: row.Run(place)
  }

  // The rows of one trade stand on one ground.
  Panel { anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 12; bottomMargin: row.isLast ? 12 : -12 } }

  UserPicture { id: face; x: 76; y: 40; width: 126; height: 126; }
  Caption { id: kind; x: 230; y: 34; fontSize: 38; color: row.tone }
  Caption { id: name; x: 230; y: 70; width: time.x - x - 30; fontSize: 64 }
  Label { id: count; x: 230; y: 134; color: Theme.dim; fontSize: Theme.small }
  Label { id: comment; x: count.x + count.width + 30; y: 134; width: bids.x - x - 30; fontSize: Theme.small }
  Caption { id: time; anchors { right: chat.visible ? chat.left : parent.right; rightMargin: chat.visible ? 0 : 80 } y: 50; color: Theme.silver; fontSize: Theme.action }
  Caption { id: bids; anchors { right: parent.right; rightMargin: 80 } y: 128; color: Theme.dim; fontSize: 40 }
  IconButton {
    id: chat
    visible: row.canChat
    objectName: "chat"
    icon: "chat"
    anchors { right: parent.right; rightMargin: 60 }
    y: 18
    onClicked: row.OnClickedChat()
    Rectangle { visible: row.hasMessage; x: 82; y: 28; width: 28; height: 28; radius: 14; color: Theme.red }
  }

  Heading { x: gives.x; text: row.isMine ? "YOU GIVE" : "OFFERS" }
  Heading { x: wants.x; text: row.isMine ? "YOU GET" : "WANTS"; color: Theme.cyan }
  TradeCards { id: gives; x: 80; y: 250; width: row.side; height: 342 }
  Icon { anchors.horizontalCenter: parent.horizontalCenter; y: 390; width: 58; height: 58; name: "trade"; color: Theme.gold }
  TradeCards { id: wants; x: parent.width - 80 - width; y: 250; width: row.side; height: 342 }
  Label { visible: wants.count === 0; x: wants.x; y: 390; text: "Any offer is welcome."; color: Theme.dim }

  Row {
    x: 80; y: 620
    spacing: 24
    Action { place: 0 }
    Action { place: 1 }
    Action { place: 2 }
  }
  Caption { x: 80; y: 640; text: row.outcome; color: Theme.dim }
}
