import QtQuick
import Engine
import Ui

// All its measures follow its width: a card looks the same in every size.
CardFaceBase {
  id: card
  readonly property real unit: width / 150
  readonly property string rank: kind.toLowerCase()
  readonly property color frame: rank.startsWith("limited") || rank.startsWith("legend") ? Theme.cyan
                               : rank.startsWith("base") || rank.startsWith("common") || rank === "" ? "#d7deef" : Theme.gold

  implicitWidth: 427
  implicitHeight: width * 1.413
  scale: isPressed ? 0.97 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  Rectangle {
    anchors.fill: parent
    radius: 12 * card.unit
    opacity: card.isMissing ? 0.45 : 1
    gradient: Gradient {
      GradientStop { position: 0; color: Qt.lighter(card.frame, 1.15) }
      GradientStop { position: 0.5; color: Qt.darker(card.frame, 1.35) }
      GradientStop { position: 1; color: card.frame }
    }
  }
  Rectangle {  // until the picture is there
    anchors { fill: parent; margins: 5 * card.unit }
    visible: card.picture.isNull
    radius: 8 * card.unit
    gradient: Gradient {
      GradientStop { position: 0; color: Theme.line }
      GradientStop { position: 1; color: Theme.night }
    }
    Icon {
      name: card.picture.isNull ? "player" : ""
      color: Theme.dim
      opacity: 0.35
      width: parent.width * 0.8
      height: width
      anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 44 * card.unit }
    }
  }
  Picture {
    anchors { fill: parent; margins: 5 * card.unit }
    sprite: card.picture
    fill: Picture.Crop
    radius: 8 * card.unit
    opacity: card.isMissing ? 0.3 : 1
  }
  Rectangle {
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 5 * card.unit }
    visible: card.name !== ""
    height: 46 * card.unit
    color: "#e60b1020"
    Caption {
      x: 9 * card.unit
      y: 5 * card.unit
      width: parent.width - 2 * x
      text: card.name
      upperCase: true
      fontSize: 19 * card.unit
    }
    Label {
      x: 9 * card.unit
      y: 27 * card.unit
      width: parent.width - 2 * x
      text: card.position && card.team ? card.position + " • " + card.team : card.position + card.team
      upperCase: true
      color: Theme.dim
      fontSize: 11 * card.unit
    }
  }
  Rectangle {
    x: 11 * card.unit
    y: 11 * card.unit
    visible: card.kind !== ""
    width: kindLabel.width + 12 * card.unit
    height: 19 * card.unit
    radius: 4 * card.unit
    color: "#cc0b1020"
    Caption {
      id: kindLabel
      anchors.centerIn: parent
      width: Math.min(implicitWidth, 108 * card.unit)
      text: card.kind
      upperCase: true
      fontSize: 14 * card.unit
      color: card.frame
    }
  }
  Column {
    anchors { right: parent.right; top: parent.top; topMargin: (card.count > 1 ? 24 : 11) * card.unit; rightMargin: 11 * card.unit }
    spacing: 4 * card.unit
    Rectangle {
      visible: card.isLocked
      width: 24 * card.unit; height: width; radius: width / 2
      color: "#cc0b1020"
      Icon { anchors.centerIn: parent; name: card.isLocked ? "lock" : ""; width: 15 * card.unit; height: width; color: Theme.glow }
    }
    Rectangle {
      visible: card.isWished
      width: 24 * card.unit; height: width; radius: width / 2
      color: "#cc0b1020"
      Icon { anchors.centerIn: parent; name: card.isWished ? "heart-full" : ""; width: 15 * card.unit; height: width; color: Theme.red }
    }
  }
  Rectangle {
    visible: card.count > 1
    anchors { right: parent.right; rightMargin: -6 * card.unit; top: parent.top; topMargin: -8 * card.unit }
    width: Math.max(34 * card.unit, countLabel.implicitWidth + 14 * card.unit)
    height: 24 * card.unit
    radius: height / 2
    color: Theme.gold
    border { color: Theme.night; width: 2 * card.unit }
    Caption { id: countLabel; anchors.centerIn: parent; text: "×" + card.count; fontSize: 16 * card.unit; color: Theme.night }
  }
}
