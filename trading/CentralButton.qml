import QtQuick
import Trading
import Ui

OpenTradeCentralAnimationHandler {
  id: button
  // The icon currently shown. It changes halfway through the flip, when the button is edge-on.
  property int visibleIcon: OpenTradeCentralAnimationHandler.Quarv
  readonly property bool isReady: visibleIcon !== OpenTradeCentralAnimationHandler.Quarv
  readonly property bool isDone: visibleIcon === OpenTradeCentralAnimationHandler.CheckMark
  readonly property color tint: isDone ? Theme.green : Theme.gold
  objectName: "go on"
  isDefault: true
  width: 190
  height: 190
  scale: isPressed ? 0.94 : 1
  onFlipped: flip.restart()
  SequentialAnimation {
    id: flip
    NumberAnimation {
      target: flipScale
      property: "xScale"
      to: 0
      duration: 110
      easing.type: Easing.InQuad
    }
    ScriptAction { script: button.visibleIcon = button.icon }
    NumberAnimation {
      target: flipScale
      property: "xScale"
      to: 1
      duration: 160
      easing.type: Easing.OutBack
    }
  }
  Glow { visible: button.isReady; anchors { fill: parent; margins: -90 } color: button.tint; opacity: 0.5 }
  Rectangle {
    anchors.fill: parent
    radius: width / 2
    color: button.isReady ? button.tint : Theme.court
    border { color: button.isReady ? Theme.ink : Theme.line; width: 6 }
    transform: Scale { id: flipScale; origin.x: button.width / 2 }
    Icon {
      anchors { fill: parent; margins: 46 }
      name: ["trade", "back", "next", "check"][button.visibleIcon]
      color: button.isReady ? Theme.night : Theme.dim
      stroke: 3
    }
  }
}
