import QtQuick
import Contests
import Engine
import Ui

// A position in a team, with its card and the points that the card has scored. The height depends on the
// width.
TeamViewItemBase {
  id: item
  property bool isTappable: false
  readonly property real unit: width / 332
  face: card
  height: width * 1.4 + 130
  PositionOutline {
    x: -50 * item.unit
    width: 432 * item.unit; height: 540 * item.unit
    name: item.place
    isFilled: !item.isEmpty
  }
  Tappable {
    visible: !item.isEmpty
    enabled: item.isTappable
    sound: "trade_card_select"
    width: item.width; height: width * 1.4
    scale: isPressed ? 0.97 : 1
    onClicked: item.TapAction()
    TeamCard { id: card; anchors.fill: parent; multiplier: item.multiplier; isCaptain: item.isCaptain }
    PositionLabel {
      name: item.place
      width: name.length > 2 ? 150 : 96; height: 60
      anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
    }
  }
  Rectangle {
    y: item.width * 1.4 + 38
    width: score.width + 50; height: 78; radius: 20
    color: item.isEmpty ? "transparent" : "#b005070f"
    anchors.horizontalCenter: parent.horizontalCenter
    Caption {
      id: score
      anchors.centerIn: parent
      text: item.points
      fontSize: 74
      color: item.isEmpty ? Theme.dim : Theme.glow
    }
  }
}
