import QtQuick
import Shell
import Ui

// The launch video, drawn in QML: a ball bounces in, cards fan out where it lands, and the letters of the
// league's name light up above them.
LaunchVideo {
  id: film
  z: 100
  readonly property real floor: height * 0.66
  property real fall: 0  // position of the ball: 0 is above the screen, 1 on the floor
  property real fan: 0  // how far the cards are fanned out, from 0 to 1
  property real lit: 0  // number of lit letters; above 3, only the background gets brighter

  component FilmCard: Item {
    id: place
    property real side: 0  // position in the fan: 0 is the middle card, -2 the leftmost
    property real fan: 0
    property real floor: 0
    property alias sample: face.sample
    width: face.width; height: face.height
    x: (1536 - width) / 2 + side * 200 * fan
    y: floor - height * 0.85 + Math.abs(side) * 56 * fan + (1 - fan) * 500
    z: 5 - Math.abs(side)
    rotation: side * 9 * fan
    scale: 0.3 + 0.7 * fan
    opacity: Math.min(1, fan * 3)
    CardFace { id: face; width: 540; enabled: false }
  }
  component FilmLetter: Caption {
    property real lit: 0
    readonly property real light: Math.max(0, Math.min(1, lit))
    fontSize: 500
    color: Qt.rgba(0.17 + 0.81 * light, 0.23 + 0.65 * light, 0.4 + 0.2 * light, 1)
    scale: 1 + 0.14 * Math.sin(light * Math.PI)
  }

  onPlay: reel.restart()
  onStop: reel.stop()

  Backdrop { anchors.fill: parent }
  Rectangle {  // light behind the cards
    width: parent.width; height: 1800
    y: film.floor - 1250
    opacity: film.fan * (0.35 + film.lit / 5)
    gradient: Gradient {
      GradientStop { position: 0; color: "#007b35d1" }
      GradientStop { position: 0.6; color: "#7b35d1" }
      GradientStop { position: 1; color: "#007b35d1" }
    }
  }
  Rectangle {  // shadow of the ball
    width: ball.width * (0.4 + 0.7 * film.fall); height: 26
    x: (parent.width - width) / 2; y: film.floor - 8
    radius: height / 2
    color: "black"
    opacity: 0.5 * film.fall
  }
  FilmCard { side: -2; fan: film.fan; floor: film.floor; sample: 0 }
  FilmCard { side: -1; fan: film.fan; floor: film.floor; sample: 1 }
  FilmCard { side: 0; fan: film.fan; floor: film.floor; sample: 2 }
  FilmCard { side: 1; fan: film.fan; floor: film.floor; sample: 3 }
  FilmCard { side: 2; fan: film.fan; floor: film.floor; sample: 4 }
  Item {
    id: ball
    visible: film.fan < 0.9
    width: 210; height: 210
    x: (parent.width - width) / 2
    y: film.floor * film.fall - height
    rotation: reel.running ? 360 * film.fall : 0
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
    y: film.floor - 1350
    spacing: 34
    opacity: film.fan
    FilmLetter { text: "Z"; lit: film.lit }
    FilmLetter { text: "K"; lit: film.lit - 1 }
    FilmLetter { text: "L"; lit: film.lit - 2 }
  }

  SequentialAnimation {
    id: reel
    PropertyAction { target: film; properties: "fall,fan,lit"; value: 0 }
    NumberAnimation { target: film; property: "fall"; to: 1; duration: 450; easing.type: Easing.InQuad }
    NumberAnimation { target: film; property: "fall"; to: 0.55; duration: 250; easing.type: Easing.OutQuad }
    NumberAnimation { target: film; property: "fall"; to: 1; duration: 250; easing.type: Easing.InQuad }
    NumberAnimation { target: film; property: "fall"; to: 0.8; duration: 175; easing.type: Easing.OutQuad }
    NumberAnimation { target: film; property: "fall"; to: 1; duration: 175; easing.type: Easing.InQuad }
    ParallelAnimation {
      NumberAnimation { target: film; property: "fall"; to: 0; duration: 420; easing.type: Easing.OutQuad }
      NumberAnimation { target: film; property: "fan"; to: 1; duration: 550; easing { type: Easing.OutBack; overshoot: 1.1 } }
      SequentialAnimation {
        PauseAnimation { duration: 300 }
        NumberAnimation { target: film; property: "lit"; to: 3; duration: 780 }
      }
    }
    NumberAnimation { target: film; property: "lit"; to: 4.2; duration: 900; easing.type: Easing.OutQuad }
    ScriptAction { script: film.Uncover() }
    NumberAnimation { target: film; property: "opacity"; to: 0; duration: 300; easing.type: Easing.InQuad }
    ScriptAction { script: film.EndReached() }
  }
  MouseArea {
    anchors.fill: parent
    onClicked: film.EndReached()
  }
}
