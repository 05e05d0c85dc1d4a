import QtQuick
import Account
import Ui

// The launch video, drawn in QML: a ball bounces in, cards fan out where it lands, and the letters of the
// league's name light up above them.
LaunchVideo {
  id: video
  z: 100
  readonly property real floorY: height * 0.66
  property real ballDrop: 0  // position of the ball, from 0 (above the screen) to 1 (on the floor)
  property real fan: 0  // how far the cards are fanned out, from 0 to 1
  // how many of the letters "ZKL" are lit; above 3, only the light behind the cards gets brighter
  property real litLetters: 0

  component VideoCard: Item {
    property real position: 0  // position in the fan: 0 is the middle card, -2 the leftmost
    property real fan: 0
    property real floorY: 0
    property alias sample: face.sample
    width: face.width; height: face.height
    x: (1536 - width) / 2 + position * 200 * fan
    y: floorY - height * 0.85 + Math.abs(position) * 56 * fan + (1 - fan) * 500
    z: 5 - Math.abs(position)
    rotation: position * 9 * fan
    scale: 0.3 + 0.7 * fan
    opacity: Math.min(1, fan * 3)
    CardFace { id: face; width: 540; enabled: false }
  }
  component VideoLetter: Caption {
    property real brightness: 0
    readonly property real light: Math.max(0, Math.min(1, brightness))
    fontSize: 500
    color: Qt.rgba(0.17 + 0.81 * light, 0.23 + 0.65 * light, 0.4 + 0.2 * light, 1)
    scale: 1 + 0.14 * Math.sin(light * Math.PI)
  }

  onPlay: animation.restart()
  onStop: animation.stop()

  Backdrop { anchors.fill: parent }
  Rectangle {  // light behind the cards
    width: parent.width; height: 1800
    y: video.floorY - 1250
    opacity: video.fan * (0.35 + video.litLetters / 5)
    gradient: Gradient {
      GradientStop { position: 0; color: "#007b35d1" }
      GradientStop { position: 0.6; color: "#7b35d1" }
      GradientStop { position: 1; color: "#007b35d1" }
    }
  }
  Rectangle {  // the ball's shadow
    width: ball.width * (0.4 + 0.7 * video.ballDrop); height: 26
    x: (parent.width - width) / 2; y: video.floorY - 8
    radius: height / 2
    color: "black"
    opacity: 0.5 * video.ballDrop
  }
  VideoCard { position: -2; fan: video.fan; floorY: video.floorY; sample: 0 }
  VideoCard { position: -1; fan: video.fan; floorY: video.floorY; sample: 1 }
  VideoCard { position: 0; fan: video.fan; floorY: video.floorY; sample: 2 }
  VideoCard { position: 1; fan: video.fan; floorY: video.floorY; sample: 3 }
  VideoCard { position: 2; fan: video.fan; floorY: video.floorY; sample: 4 }
  Item {
    id: ball
    visible: video.fan < 0.9
    width: 210; height: 210
    x: (parent.width - width) / 2
    y: video.floorY * video.ballDrop - height
    rotation: animation.running ? 360 * video.ballDrop : 0
    Rectangle {
      anchors.fill: parent
      radius: width / 2
      gradient: Gradient {
        GradientStop { position: 0; color: "#ffc067" }
        GradientStop { position: 1; color: "#e0701a" }
      }
    }
    Icon { name: "ball"; anchors { fill: parent; margins: -35 } color: "#5a2508"; stroke: 1 }
  }
  Row {
    anchors.horizontalCenter: parent.horizontalCenter
    y: video.floorY - 1350
    spacing: 34
    opacity: video.fan
    VideoLetter { text: "Z"; brightness: video.litLetters }
    VideoLetter { text: "K"; brightness: video.litLetters - 1 }
    VideoLetter { text: "L"; brightness: video.litLetters - 2 }
  }

  SequentialAnimation {
    id: animation
    PropertyAction { target: video; properties: "ballDrop,fan,litLetters"; value: 0 }
    NumberAnimation { target: video; property: "ballDrop"; to: 1; duration: 450; easing.type: Easing.InQuad }
    NumberAnimation {
      target: video
      property: "ballDrop"
      to: 0.55
      duration: 250
      easing.type: Easing.OutQuad
    }
    NumberAnimation { target: video; property: "ballDrop"; to: 1; duration: 250; easing.type: Easing.InQuad }
    NumberAnimation {
      target: video
      property: "ballDrop"
      to: 0.8
      duration: 175
      easing.type: Easing.OutQuad
    }
    NumberAnimation { target: video; property: "ballDrop"; to: 1; duration: 175; easing.type: Easing.InQuad }
    ParallelAnimation {
      NumberAnimation {
        target: video
        property: "ballDrop"
        to: 0
        duration: 420
        easing.type: Easing.OutQuad
      }
      NumberAnimation {
        target: video
        property: "fan"
        to: 1
        duration: 550
        easing { type: Easing.OutBack; overshoot: 1.1 }
      }
      SequentialAnimation {
        PauseAnimation { duration: 300 }
        NumberAnimation { target: video; property: "litLetters"; to: 3; duration: 780 }
      }
    }
    NumberAnimation {
      target: video
      property: "litLetters"
      to: 4.2
      duration: 900
      easing.type: Easing.OutQuad
    }
    ScriptAction { script: video.Uncover() }
    NumberAnimation { target: video; property: "opacity"; to: 0; duration: 300; easing.type: Easing.InQuad }
    ScriptAction { script: video.EndReached() }
  }
  MouseArea {
    anchors.fill: parent
    onClicked: video.EndReached()
  }
}
