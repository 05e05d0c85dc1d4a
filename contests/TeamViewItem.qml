import QtQuick
import Contests
import Engine
import Ui

// A place of a team.
TeamViewItemBase {
  id: item
  property real cardWidth: 336
  property bool isTappable: false
  face: card
  width: cardWidth
  height: cardWidth * 1.4 + 130
  Rectangle {
    visible: item.isEmpty
    width: item.cardWidth; height: width * 1.4; radius: width * 0.07
    color: "#80101830"
    border { color: Theme.line; width: 5 }
    Caption { anchors.centerIn: parent; text: item.place; color: Theme.dim; fontSize: item.cardWidth * 0.27 }
  }
  Tappable {
    visible: !item.isEmpty
    enabled: item.isTappable
    sound: "trade_card_select"
    width: item.cardWidth; height: width * 1.4
    scale: isPressed ? 0.97 : 1
    onClicked: item.TapAction()
    TeamCard { id: card; anchors.fill: parent; multiplier: item.multiplier; isCaptain: item.isCaptain }
  }
  Caption { y: item.cardWidth * 1.4 + 16; text: item.points; fontSize: 80; color: item.isEmpty ? Theme.dim : Theme.glow; anchors.horizontalCenter: parent.horizontalCenter }
}
