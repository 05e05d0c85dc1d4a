pragma ComponentBehavior: Bound
import QtQuick
import Trading
import Ui

// The cards on both sides of a trade: what the user gives on a dark background, and what they get on a bright
// one.
TradeSidesBase {
  id: sides
  property alias givenCards: gives
  property alias wantedCards: wants
  // if true, the labels are "YOU GIVE" and "YOU GET" instead of "OFFERS" and "WANTS"
  property bool isMine: true
  property bool showsCounts: false
  property real topPadding: 0
  property real bottomPadding: 0
  // If there is enough height, the labels are above the cards instead of beside them.
  readonly property bool hasLabelsAbove: height - topPadding - bottomPadding > 900
  readonly property real sideMargin: hasLabelsAbove ? 26 : 165
  readonly property real cardsWidth: width / 2 - sideMargin - 22
  readonly property real cardsTop: topPadding + (hasLabelsAbove ? 110 : 0)
  gives: gives
  wants: wants

  component SideLabel: Column {
    id: sideLabel
    property alias text: caption.text
    property alias color: caption.color
    property int alignment: Qt.AlignLeft
    property int count
    y: sides.topPadding + (sides.hasLabelsAbove ? 10 : 24)
    width: sides.hasLabelsAbove ? 500 : sides.sideMargin - 30
    spacing: 12
    opacity: 1 - sides.swap
    Caption {
      id: caption
      width: parent.width
      wrap: true
      alignment: sideLabel.alignment
      lineHeight: 0.86
      fontSize: sides.hasLabelsAbove ? 90 : sides.isMine ? 78 : 50
    }
    Caption {
      visible: sides.showsCounts && sideLabel.count > 0
      width: parent.width
      alignment: sideLabel.alignment
      text: sideLabel.count === 1 ? "1  CARD" : sideLabel.count + " CARDS"
      fontSize: 42
      color: Theme.soft
    }
  }
  component Cards: TradeCards {
    // 1 if this side's cards move to the right when the sides are swapped, -1 if they move to the left
    property int direction: 1
    readonly property real distance: sides.width / 2 + 22 - sides.sideMargin
    readonly property real arc: Math.sin(Math.PI * sides.swap)
    x: (direction > 0 ? sides.sideMargin : sides.sideMargin + distance) + direction * distance * sides.swap
    y: sides.cardsTop - direction * 100 * arc
    z: direction + 2
    width: sides.cardsWidth
    height: sides.height - sides.cardsTop - sides.bottomPadding
    scale: 1 + 0.12 * direction * arc
    tilt: -3 * direction
  }

  TradeBackground { anchors.fill: parent; isLeftBright: !sides.isMine; buttonAreaHeight: sides.bottomPadding }
  // A mirrored copy of the background. It fades in during the swap, so that the bright half changes sides
  // with the cards.
  TradeBackground {
    anchors.fill: parent
    isLeftBright: sides.isMine
    buttonAreaHeight: sides.bottomPadding
    visible: opacity > 0
    opacity: sides.swap
  }
  SideLabel {
    x: 30
    count: gives.count
    text: sides.isMine ? "YOU GIVE" : "OFFERS"
    color: sides.isMine ? "#ffb3c1" : Theme.ink
  }
  SideLabel {
    x: parent.width - width - 30
    count: wants.count
    text: sides.isMine ? "YOU GET" : sides.isBid ? "BID" : "WANTS"
    alignment: Qt.AlignRight
    color: sides.isMine ? Theme.ink : "#ffb3c1"
  }
  Cards { id: gives }
  Cards { id: wants; direction: -1 }
  Label {
    visible: wants.count === 0
    x: wants.x + 70; y: wants.y
    width: wants.width - 70; height: wants.height
    alignment: Qt.AlignCenter
    wrap: true
    text: "Open to any offer."
    fontSize: 54
  }
  Rectangle {
    readonly property bool isNarrow: gives.count > 2 || wants.count > 2
    x: (parent.width - width) / 2
    y: sides.cardsTop + (gives.height - height) / 2
    z: 4
    width: isNarrow ? 88 : 124
    height: width
    radius: width / 2
    border { color: Theme.night; width: 7 }
    Icon {
      anchors { fill: parent; margins: parent.width * 0.2 }
      name: "trade"
      color: Theme.night
      stroke: 2.8
    }
  }
}
