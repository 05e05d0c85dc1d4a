pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Minigames
import Ui

// The court in the basketball mini-game. It fills the screen between the top and bottom bars; the scoreboard
// covers its upper part.
HotShotGamePlayController {
  id: field
  property real rail: 540  // y of the rail from which the basket hangs, at the lower edge of the scoreboard
  basketAnimaitonSet1: ["Idle", "Right", "Left", "Left&RightTop", "Wind"]
  basketAnimaitonSet3: ["Left&RightMiddle", "Diagonal1MoveAnimation", "Enemy1", "Diagonal2MoveAnimation",
                        "Left"]

  // Space below the ball's center. To throw the ball, the user pulls it down by about 340 units. The tutorial
  // marks that point, so it must be visible above the bottom bar.
  readonly property real bottomSpace: 395
  readonly property real availableHeight: height - rail - bottomSpace
  unit: Math.max(130, Math.min(262, availableHeight / 5.5))
  readonly property real spareHeight: Math.max(0, availableHeight - 5.5 * unit)
  middle: Qt.point(width / 2, height - bottomSpace - 0.4 * spareHeight - 3.2 * unit)

  function toScreen(at: point): point { return Qt.point(middle.x + at.x * unit, middle.y - at.y * unit); }
  readonly property point ballAt: toScreen(ball)
  readonly property point basketAt: toScreen(Qt.point(basket.x, basket.y + shakeOffset))
  readonly property real ballSize: 0.86 * unit

  Court { anchors.fill: parent; unit: field.unit; middle: field.middle; rail: field.rail }

  CrowdReaction {
    id: crowd
    anchors.fill: parent
    unit: field.unit
    basket: field.basketAt
    floor: field.middle.y + 0.385 * field.unit
  }
  Item {
    y: field.rail + 13
    width: parent.width
    height: field.height - y
    clip: true
    Backboard {
      width: 2.3 * field.unit
      // Tall enough for the posts to reach the rail even when the basket is at its lowest position.
      height: field.middle.y - field.rail + 0.3 * field.unit
      x: field.basketAt.x - width / 2
      y: field.basketAt.y + 0.3 * field.unit - height - parent.y
      unit: field.unit
      isRed: field.isRed
    }
  }
  // The carriage from which the basket hangs. It moves along the rail.
  Rectangle {
    width: field.unit; height: 40; radius: 8
    x: field.basketAt.x - width / 2
    y: field.rail - 7
    color: "#dfe6ff"
    Repeater {
      model: [0.18, 0.82]
      Rectangle {
        required property real modelData
        width: 26; height: 26
        radius: 13
        x: modelData * field.unit - 13; y: 7
        color: "#2c3a66"
      }
    }
  }
  component HalfNet: Net {
    width: 2.3 * field.unit
    height: 1.5 * field.unit
    x: field.basketAt.x - width / 2
    y: field.basketAt.y - 0.3 * field.unit
    unit: field.unit
    offset: field.netOffset
  }
  HalfNet {}
  HalfNet { z: 2; isFront: true }
  FrontRim {
    z: 2
    width: 2.3 * field.unit
    height: 0.5 * field.unit
    x: field.basketAt.x - width / 2
    y: field.basketAt.y - 0.1 * field.unit
    unit: field.unit
    isRed: field.isRed
  }

  // A glow and a shadow under the ball, which fade when it is thrown.
  Glow {
    opacity: 0.55 * Math.max(0, 8 * field.ballScale - 7)
    visible: opacity > 0
    width: 3 * field.ballSize; height: width
    x: field.middle.x - width / 2
    y: field.middle.y + 3.2 * field.unit - height / 2
    color: "#70ff9a2e"
  }
  Glow {
    opacity: Math.max(0, 1 - (3.2 + field.ball.y))
    visible: opacity > 0
    width: 1.3 * field.ballSize; height: 0.3 * field.ballSize
    x: field.ballAt.x - width / 2
    y: field.middle.y + 3.68 * field.unit - height / 2
    color: "#e0000000"
  }
  Sling {
    id: sling
    visible: field.isAiming
    x: field.ballAt.x - width / 2
    y: field.ballAt.y - 300
    width: 1200; height: 800
    ball: Qt.point(width / 2, 300)
    finger: Qt.point(width / 2 + field.pull.x, 300 + field.pull.y)
    ballRadius: field.ballSize / 2
  }
  // The ball's predicted path, up to where it falls into the basket.
  Repeater {
    id: dots
    model: 38
    Dot {
      required property int index
      z: 2
      visible: field.isAiming && index > 1
      width: Math.max(20, 74 * (1 - 0.03 * index)); height: width
      color: field.isAimAccepted ? Theme.green : Theme.ink
    }
  }
  onAimed: {
    if (!isAiming) return;
    for (let i = 0; i < dots.count; ++i) {
      const dot = dots.itemAt(i), at = toScreen(pathDot(i));
      dot.x = at.x - dot.width / 2;
      dot.y = at.y - dot.height / 2;
      dot.opacity = at.y < ballAt.y ? 1 : 0;  // hide the part of the path that goes below the floor
    }
  }
  PlayBall {
    objectName: "ball"
    z: field.isBehindNet ? 1 : 3
    width: field.ballSize; height: width
    x: field.ballAt.x - width / 2
    y: field.ballAt.y - height / 2
    scale: field.ballScale
    turn: field.ballAngle
    roll: field.ballRoll
  }

  // ---- Reactions to a shot
  goalPost: Clips {
    Clip { name: "Hit"; ScriptAction { script: crowd.cheer(0, "") } }
    Clip { name: "Miss"; Shake { by: 0.05 } }
    Clip { name: "TimeOut"; Shake { by: 0.02 } }
  }
  stands: Clips {
    Clip {
      name: "Streak"
      ScriptAction {
        script: crowd.cheer(field.streak < 5 ? 1 : field.streak < 10 ? 2 : 3, field.streak + " IN A ROW")
      }
    }
  }
  property real shakeOffset
  component Swing: NumberAnimation {
    target: field
    property: "shakeOffset"
    duration: 70
    easing.type: Easing.InOutSine
  }
  component Shake: SequentialAnimation {
    id: shake
    property real by
    Swing { to: shake.by }
    Swing { to: -0.7 * shake.by }
    Swing { to: 0.4 * shake.by }
    Swing { to: 0 }
  }

  MouseArea {
    anchors.fill: parent
    preventStealing: true
    onPressed: mouse => field.press(Qt.point(mouse.x, mouse.y))
    onPositionChanged: mouse => field.drag(Qt.point(mouse.x, mouse.y))
    onReleased: mouse => field.release(Qt.point(mouse.x, mouse.y))
    onCanceled: field.giveUp()
  }
  ShotHints {
    anchors.fill: parent
    z: 4
    field: field
    ballPosition: Qt.point(field.middle.x, field.middle.y + 3.2 * field.unit)
    unit: field.unit
    isAiming: field.isAiming
    isAimAccepted: field.isAimAccepted
  }
}
