import QtQuick
import Minigames
import Ui

// The tutorial's text, and an animated hand that drags from the ball to the circle where the user must let
// go.
HotShotTutorial {
  id: hints
  property point ballPosition
  property real unit
  property bool isAiming
  property bool isAimAccepted
  visible: text
  property real time
  NumberAnimation on time {
    running: hints.visible
    from: 0
    to: 1
    duration: 1800
    loops: Animation.Infinite
  }
  readonly property real progress: Math.min(1, 1.5 * time)
  readonly property point fingertip: Qt.point(ballPosition.x + progress * target.x,
                                              ballPosition.y + progress * target.y)

  // The tutorial's text. It is drawn behind the dots that show the ball's predicted path.
  Rectangle {
    parent: hints.parent
    visible: hints.visible
    z: 1
    width: Math.min(message.implicitWidth, 1060) + 110
    height: message.height + 56
    x: (parent.width - width) / 2
    y: hints.ballPosition.y - 2.05 * hints.unit - height / 2
    radius: Theme.radius
    color: "#e6ffe673"
    Caption {
      id: message
      width: parent.width - 110
      anchors.centerIn: parent
      text: hints.text
      wrap: true
      alignment: Qt.AlignHCenter
      color: "#1b1206"
      fontSize: 66
    }
  }
  Rectangle {
    visible: hints.isAiming || hints.isHandShown
    width: 130; height: width; radius: width / 2
    x: hints.ballPosition.x + hints.target.x - width / 2
    y: hints.ballPosition.y + hints.target.y - height / 2
    color: "transparent"
    border { color: hints.isAimAccepted ? Theme.green : Theme.glow; width: 12 }
    scale: 1 + 0.1 * Math.sin(hints.time * 2 * Math.PI)
  }
  // The hand comes from the side, because there may be no room below the ball.
  Item {
    id: hand
    visible: hints.isHandShown
    width: 220; height: 220
    x: hints.fingertip.x - 0.45 * width
    y: hints.fingertip.y - 12
    transform: Rotation { origin { x: 0.45 * hand.width; y: 12 } angle: -65 }
    opacity: Math.min(1, 8 * hints.time, 6 * (1 - hints.time))
    Icon { anchors.fill: parent; name: "hand"; color: Theme.abyss; scale: 1.14 }
    Icon { anchors.fill: parent; name: "hand"; color: Theme.ink }
  }
  Button {
    kind: Button.Secondary
    caption: "SKIP"
    implicitWidth: 260
    anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    onClicked: hints.SkipTutorial()
  }
}
