pragma ComponentBehavior: Bound
import QtQuick
import Boxes
import Engine
import Ui

// An animated mystery box. It drops into place, then either moves to the center and opens, or moves aside
// while another box opens.
MysteryBoxAnimationHandler {
  id: box
  // `home` is the box's place before the user picks a box, `stage` while this box opens, and `aside` while
  // another box opens. x and y are the center of the box's lower edge, and the height is unused.
  required property rect home
  required property rect stage
  required property rect aside
  // how far the box has moved from `home` to `stage`, from 0 to 1
  property real toStage: 0
  property real toAside: 0
  property real fall: 0  // 1 while the box is above the screen, 0 when it has landed
  property real tilt: 0  // rotation while the box shakes, in degrees
  property real light: 0  // brightness of the light inside the box, from 0 to 1
  property real red: 0  // color of the light, from 0 (normal) to 1 (red, for a foul)
  property real open: 0  // how far the lid has flown off, from 0 to 1
  property real rise: 0  // how far the reward has risen out of the box, from 0 to 1
  readonly property real spotlight: visible ? toStage * opacity : 0
  readonly property real rayStrength: spotlight * open
  signal rewardReady()
  function interpolate(key: string): real {
    return home[key] + (stage[key] - home[key]) * toStage + (aside[key] - home[key]) * toAside;
  }

  boxAnimator: clips
  packImage: pack.picture
  visible: false
  width: 660
  height: 560
  x: interpolate("x") - width / 2
  y: interpolate("y") * (1 - fall) - height
  z: toStage > 0 ? 10 : 0
  scale: interpolate("width") / width
  transformOrigin: Item.Bottom

  Glow {
    x: -60; y: box.height - 60
    width: box.width + 120; height: 120
    color: "#e005030c"
    opacity: 1 - box.fall
  }
  BoxBody {
    id: body
    rotation: box.tilt
    transformOrigin: Item.Bottom
    tone: ["#6a3fd0", "#d9971c", "#1f9d63"][box.look]
    shine: [Theme.glow, "#fff6d8", "#c9ffe0"][box.look]
    light: box.light
    red: box.red
    open: box.open

    Item {  // the reward or the foul icon
      id: prize
      anchors.horizontalCenter: parent.horizontalCenter
      y: 175 - 490 * box.rise
      width: 390
      height: 390
      scale: 0.7 + 0.45 * box.rise
      visible: box.rise > 0
      PackFace {
        id: pack
        anchors.centerIn: parent
        width: 280
        title: box.packName
        visible: box.packName !== ""
      }
      Rectangle {
        anchors.centerIn: parent
        width: 340
        height: width
        radius: width / 2
        visible: box.packName === ""
        color: "#e0140f2e"
        border { color: box.isFoul ? Theme.red : Theme.cyan; width: 14 }
        Picture {
          anchors.centerIn: parent
          width: 240; height: width
          sprite: box.rewardIcon
          radius: width / 2
        }
      }
      Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -20 }
        visible: box.countText !== ""
        width: Math.max(150, count.width + 70)
        height: 112
        radius: height / 2
        color: "#140f2e"
        border { color: Theme.glow; width: 7 }
        Caption { id: count; anchors.centerIn: parent; text: box.countText; fontSize: 96; color: Theme.glow }
      }
    }
  }
  Tappable {
    objectName: "box " + box.boxNumber
    anchors.fill: parent
    enabled: box.canPick
    sound: ""
    scale: 1
    onClicked: box.OnClickedBox()
    onIsPressedChanged: body.scale = isPressed ? 0.95 : 1
  }

  component BoxAnimation: NumberAnimation { target: box }
  component Shake: SequentialAnimation {
    id: shake
    property real angle
    BoxAnimation { property: "tilt"; to: shake.angle; duration: 45 }
    BoxAnimation { property: "tilt"; to: -shake.angle; duration: 80 }
    BoxAnimation { property: "tilt"; to: 0; duration: 45 }
  }
  component Reset: ScriptAction {
    script: {
      for (const value of ["toStage", "toAside", "tilt", "light", "red", "open", "rise"]) box[value] = 0;
      box.opacity = 1;
    }
  }
  Clips {
    id: clips
    Clip {
      name: "Start"
      SequentialAnimation {
        Reset {}
        PropertyAction { target: box; property: "fall"; value: 1 }
        PauseAnimation { duration: 70 * box.boxNumber }
        BoxAnimation { property: "fall"; to: 0; duration: 650; easing.type: Easing.OutBounce }
      }
    }
    Clip {
      name: "Selected"
      SequentialAnimation {
        BoxAnimation { property: "toStage"; to: 1; duration: 300; easing.type: Easing.InOutCubic }
        Shake { angle: 2 }
        PauseAnimation { duration: 60 }
        Shake { angle: 4 }
        PauseAnimation { duration: 30 }
        Shake { angle: 7 }  // the shaking ends 900 ms into the animation
        ScriptAction { script: box.OnLightSeen() }
        PauseAnimation { duration: 150 }
        BoxAnimation { property: "light"; to: 0.8; duration: 250; easing.type: Easing.OutQuad }
        BoxAnimation { property: "light"; to: 0.6; duration: 200; easing.type: Easing.InOutQuad }
        ScriptAction { script: if (box.isFoul) box.OnRewardReveal() }
        ParallelAnimation {  // 1500 ms into the animation, the light gets brighter, and turns red for a foul
          BoxAnimation { property: "light"; to: 1; duration: 200 }
          BoxAnimation { property: "red"; to: box.isFoul ? 1 : 0; duration: 150 }
        }
        ScriptAction {  // the box opens 1700 ms into the animation
          script: {
            box.OnBoxOpen();
            if (!box.isFoul) box.OnRewardReveal();
          }
        }
        ParallelAnimation {
          BoxAnimation { property: "open"; to: 1; duration: 650; easing.type: Easing.OutQuad }
          BoxAnimation { property: "rise"; to: 1; duration: 600; easing.type: Easing.OutBack }
          SequentialAnimation {
            PauseAnimation { duration: 350 }
            ScriptAction { script: box.rewardReady() }
          }
        }
        PauseAnimation { duration: 900 }
        // The box starts to fade out 3250 ms into the animation.
        BoxAnimation { property: "opacity"; to: 0; duration: 250 }
        ScriptAction {
          script: {
            box.visible = false;
            box.OnEndMysteryBoxAnimationEnd();
          }
        }
      }
    }
    Clip {
      // Plays if the user has picked another box, and that box has no foul. If it has one, "SmallEnd" plays
      // instead. Both clips start the same way, so that they don't reveal the foul before the picked box
      // opens.
      name: "Small"
      SequentialAnimation {
        BoxAnimation { property: "toAside"; to: 1; duration: 300; easing.type: Easing.InOutCubic }
        PauseAnimation { duration: 2200 }
        ParallelAnimation {  // the box shows what the user could have won
          BoxAnimation { property: "light"; to: 0.5; duration: 200 }
          BoxAnimation { property: "open"; to: 1; duration: 400; easing.type: Easing.OutQuad }
          BoxAnimation { property: "rise"; to: 1; duration: 300 }
        }
        PauseAnimation { duration: 350 }
        ScriptAction { script: box.OnBoxClose() }
        BoxAnimation { property: "opacity"; to: 0; duration: 200 }
        PropertyAction { target: box; property: "visible"; value: false }
      }
    }
    Clip {
      name: "SmallEnd"
      SequentialAnimation {
        BoxAnimation { property: "toAside"; to: 1; duration: 300; easing.type: Easing.InOutCubic }
        PauseAnimation { duration: 1300 }
        ScriptAction { script: box.OnBoxClose() }
        BoxAnimation { property: "opacity"; to: 0; duration: 200 }
        PropertyAction { target: box; property: "visible"; value: false }
      }
    }
  }
}
