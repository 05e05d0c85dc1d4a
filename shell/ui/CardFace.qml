import QtQuick
import Engine
import Ui

// The card's picture is the whole card, frame and name included; until it comes, the card shows what is known.
// All measures follow its width: a card looks the same in every size.
CardFaceBase {
  id: card
  readonly property real unit: width / 150
  readonly property string rank: kind.toLowerCase()
  readonly property color frame: rank.startsWith("limited") ? Theme.cyan
                               : rank.startsWith("base") || rank === "" ? Theme.silver : Theme.gold

  implicitWidth: 427
  implicitHeight: width * 1.4
  scale: isPressed ? 0.97 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  Rectangle {
    visible: card.picture.isNull
    anchors.fill: parent
    radius: 11 * card.unit
    opacity: card.isMissing ? 0.4 : 1
    gradient: Gradient {
      GradientStop { position: 0; color: Qt.lighter(card.frame, 1.15) }
      GradientStop { position: 0.5; color: Qt.darker(card.frame, 1.35) }
      GradientStop { position: 1; color: card.frame }
    }
    Rectangle {
      anchors { fill: parent; margins: 5 * card.unit }
      radius: 8 * card.unit
      gradient: Gradient {
        GradientStop { position: 0; color: Theme.line }
        GradientStop { position: 1; color: Theme.night }
      }
    }
    Icon {
      name: card.picture.isNull ? "player" : ""
      color: Theme.dim
      opacity: 0.35
      width: parent.width * 0.76
      height: width
      anchors { horizontalCenter: parent.horizontalCenter; bottom: plate.top }
    }
    Rectangle {
      id: plate
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 5 * card.unit }
      height: 44 * card.unit
      radius: 8 * card.unit
      color: "#e60b1020"
      Caption {
        x: 8 * card.unit
        y: 4 * card.unit
        width: parent.width - 2 * x
        text: card.name
        upperCase: true
        fontSize: 19 * card.unit
      }
      Label {
        x: 8 * card.unit
        y: 26 * card.unit
        width: parent.width - 2 * x
        text: card.position && card.team ? card.position + " • " + card.team : card.position + card.team
        upperCase: true
        color: Theme.dim
        fontSize: 11 * card.unit
      }
    }
    Rectangle {
      x: 10 * card.unit
      y: 10 * card.unit
      visible: card.kind !== ""
      width: word.width + 12 * card.unit
      height: 18 * card.unit
      radius: 4 * card.unit
      color: "#cc0b1020"
      Caption {
        id: word
        anchors.centerIn: parent
        width: Math.min(implicitWidth, 108 * card.unit)
        text: card.kind
        upperCase: true
        fontSize: 14 * card.unit
        color: card.frame
      }
    }
  }
  Picture {
    anchors.fill: parent
    sprite: card.picture
    opacity: card.isMissing ? 0.3 : 1
  }

  Column {
    anchors { right: parent.right; top: parent.top; topMargin: 38 * card.unit; rightMargin: 8 * card.unit }
    spacing: 3 * card.unit
    CardMark { visible: card.isLocked; name: "lock"; tone: Theme.glow; width: 24 * card.unit }
    CardMark { visible: card.isWished; name: "heart-full"; tone: Theme.red; width: 24 * card.unit }
  }
  Rectangle {
    visible: card.count > 1
    anchors { right: parent.right; rightMargin: -6 * card.unit }
    y: parent.height * 0.63
    width: Math.max(34 * card.unit, number.implicitWidth + 14 * card.unit)
    height: 24 * card.unit
    radius: height / 2
    color: Theme.gold
    border { color: Theme.night; width: 2 * card.unit }
    Caption { id: number; anchors.centerIn: parent; text: "×" + card.count; fontSize: 16 * card.unit; color: Theme.night }
  }
}
