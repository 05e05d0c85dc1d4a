pragma ComponentBehavior: Bound
import QtQuick
import Cardhunter
import Engine

// The sky over the map, the skyline on the horizon, and haze that hides the edge of the map's image. Add the
// ground as a child of this item, so that it is drawn between the sky and the haze.
Item {
  id: sky
  default property alias ground: groundLayer.data
  property real horizon: 800  // y position of the horizon
  property real imageEdge: horizon  // y position of the far edge of the map's image
  property real heading  // direction of the camera, in degrees
  property real skyRotation  // how far the clouds, stars and moon have moved to the left, in degrees
  readonly property real skyHeading: heading + skyRotation
  property alias hour: cycle.currentTime
  readonly property real daylight: cycle.daylight
  readonly property color overlay: cycle.overlay
  readonly property real quarterWidth: 1806  // width of 90 degrees of the horizon, in canvas units

  // A layer of scenery, such as the clouds, that repeats every 90 degrees. Put two copies of its picture side
  // by side in it, so that they always fill the screen.
  component RepeatedLayer: Item {
    property real heading: sky.skyHeading
    visible: opacity > 0
    x: -sky.quarterWidth * (heading / 90 - Math.floor(heading / 90))
    y: sky.horizon
  }

  clip: true
  DayNightCycle { id: cycle }
  Rectangle { width: parent.width; height: Math.max(0, sky.horizon - 1000); color: cycle.sky[0] }
  Rectangle {
    y: sky.horizon - height
    width: parent.width; height: 1000
    gradient: Gradient {
      GradientStop { position: 0; color: cycle.sky[0] }
      GradientStop { position: 0.4; color: cycle.sky[1] }
      GradientStop { position: 0.64; color: cycle.sky[2] }
      GradientStop { position: 0.84; color: cycle.sky[3] }
      GradientStop { position: 1; color: cycle.sky[4] }
    }
  }
  RepeatedLayer {
    opacity: cycle.stars
    Repeater {
      model: 2
      Picture {
        required property int index
        x: index * sky.quarterWidth; y: -1200
        sprite: MapArt.stars
        smooth: false
      }
    }
  }
  Item {
    readonly property real angle: (((13 - sky.skyHeading) % 360) + 540) % 360 - 180
    visible: cycle.moon > 0 && Math.abs(angle) < 54
    opacity: cycle.moon
    x: sky.width / 2 + sky.quarterWidth * angle / 90
    y: sky.horizon - 330
    Picture {
      sprite: MapArt.light
      color: "#a8c4ff"
      width: 620; height: 620
      x: -310; y: -310
      opacity: 0.5
      smooth: false
    }
    Rectangle { width: 110; height: 110; radius: 55; x: -55; y: -55; color: "#f2f0dc"; antialiasing: true }
    Rectangle { width: 26; height: 26; radius: 13; x: -30; y: -24; color: "#dcd9c4"; antialiasing: true }
    Rectangle { width: 18; height: 18; radius: 9; x: 6; y: 10; color: "#dcd9c4"; antialiasing: true }
  }
  RepeatedLayer {
    opacity: cycle.clouds.a
    Repeater {
      model: 2
      Picture {
        required property int index
        x: index * sky.quarterWidth; y: -560
        width: sky.quarterWidth; height: 420
        sprite: MapArt.clouds
        color: Qt.rgba(cycle.clouds.r, cycle.clouds.g, cycle.clouds.b, 1)
        smooth: false
      }
    }
  }
  Rectangle { y: sky.horizon; width: parent.width; height: parent.height - y; color: cycle.haze }
  Item { id: groundLayer; anchors.fill: parent }
  RepeatedLayer {
    heading: sky.heading
    Repeater {
      model: 2
      Picture {
        required property int index
        x: index * sky.quarterWidth; y: -190
        sprite: MapArt.towers
        color: cycle.towers
        smooth: false
        Picture { sprite: MapArt.windows; visible: opacity > 0; opacity: cycle.windows; smooth: false }
      }
    }
  }
  // When the camera is higher up, the edge of the map's image is lower on the screen, so the haze has to be
  // taller to hide it.
  Rectangle {
    id: haze
    readonly property real extraHeight: Math.max(0, sky.imageEdge - sky.horizon - 150)
    y: sky.horizon - 180
    width: parent.width; height: 640 + extraHeight
    gradient: Gradient {
      GradientStop { position: 0; color: Qt.alpha(cycle.sky[4], 0) }
      GradientStop { position: 170 / haze.height; color: Qt.alpha(cycle.sky[4], 0.85) }
      GradientStop { position: 230 / haze.height; color: Qt.alpha(cycle.haze, 0.85) }
      GradientStop { position: (230 + haze.extraHeight) / haze.height; color: Qt.alpha(cycle.haze, 0.7) }
      GradientStop { position: (360 + haze.extraHeight) / haze.height; color: Qt.alpha(cycle.haze, 0.35) }
      GradientStop { position: 1; color: Qt.alpha(cycle.haze, 0) }
    }
  }
}
