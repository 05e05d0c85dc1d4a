import QtQuick
import Engine

// A button with a caption. Use a Primary button for the main action on a screen and a Secondary one for an
// alternative. A Quiet button has no background.
ButtonBase {
  id: button
  enum Kind { Primary, Secondary, Quiet }
  property int kind: Button.Primary
  property real fontSize: Theme.action
  readonly property color ink: !enabled ? "#8089a8" : kind === Button.Primary ? "#1b1206" : Theme.ink

  implicitWidth: Math.max(424, label.implicitWidth + art.width + 100)
  implicitHeight: Theme.buttonHeight
  hitMargin: 12
  scale: isPressed ? 0.96 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  Rectangle {
    anchors.fill: parent
    visible: button.kind !== Button.Quiet
    radius: Math.min(28, height / 2)
    gradient: Gradient {
      GradientStop {
        position: 0
        color: !button.enabled ? "#3a415a" : button.kind === Button.Primary ? "#ffb24a" : "#2a3b6d"
      }
      GradientStop {
        position: 1
        color: !button.enabled ? "#2d334a" : button.kind === Button.Primary ? "#f07f13" : "#1b274a"
      }
    }
    Rectangle {
      anchors { fill: parent; margins: 4 }
      radius: parent.radius - 4
      color: "transparent"
      border { color: "#55ffffff"; width: 3 }
    }
  }
  Picture {
    id: art
    visible: !button.sprite.isNull
    sprite: button.sprite
    height: button.height * 0.55
    width: visible ? height : 0
    // The text is centered in `label`, so place the image next to the text instead of next to `label`.
    x: Math.max(24, label.x + (label.width - label.implicitWidth) / 2 - width - 20)
    anchors.verticalCenter: parent.verticalCenter
    opacity: button.enabled ? 1 : 0.5
  }
  Caption {
    id: label
    x: 24 + (art.visible ? art.width + 20 : 0)
    width: button.width - x - 24
    height: button.height * 0.8
    anchors.verticalCenter: parent.verticalCenter
    alignment: Qt.AlignCenter
    text: button.caption
    bestFit: true
    smallestSize: 34
    fontSize: button.fontSize
    color: button.ink
  }
}
