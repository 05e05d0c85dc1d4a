pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Minigames

// Shows the wind in the arena, with a ribbon on each side and streaks in the air. Each clip is named after a
// wind direction.
Item {
  id: wind
  readonly property HotShotGamePlayController field: parent as HotShotGamePlayController
  property real bearing: 90  // direction in which the ribbons point, in degrees clockwise; 0 is right
  property real strength
  property real time
  NumberAnimation on time { from: 0; to: 3600; duration: 3600000; loops: Animation.Infinite }

  component Turn: ParallelAnimation {
    id: turn
    property real to
    NumberAnimation {
      target: wind
      property: "bearing"
      to: turn.to
      duration: 700
      easing.type: Easing.OutBack
    }
    NumberAnimation { target: wind; property: "strength"; to: 1; duration: 400 }
  }
  Clips {
    Clip { name: "Left"; Turn { to: 180 } }
    Clip { name: "Up"; Turn { to: 270 } }
    Clip { name: "Right"; Turn { to: 360 } }
  }

  Repeater {
    model: wind.field ? [-2.2, 2.2] : []
    WindFlag {
      required property real modelData
      width: 1.5 * wind.field.unit
      height: 2.2 * wind.field.unit
      x: wind.field.middle.x + modelData * wind.field.unit - width / 2
      y: wind.field.middle.y - 1.5 * wind.field.unit
      bearing: wind.bearing
      time: wind.time
    }
  }
  Repeater {
    model: wind.field ? 9 : 0
    Rectangle {
      required property int index
      readonly property real progress: (wind.time * (0.5 + 0.07 * (index % 4)) + index * 0.37) % 1
      readonly property real angle: wind.bearing * Math.PI / 180
      readonly property real distance: (progress - 0.5) * 1900
      readonly property real sideOffset: (index - 4) * 150
      width: 150 + 60 * (index % 3); height: 6; radius: 3
      x: wind.field.middle.x + distance * Math.cos(angle) - sideOffset * Math.sin(angle) - width / 2
      y: wind.field.middle.y + distance * Math.sin(angle) + sideOffset * Math.cos(angle) - height / 2
      // The streaks look the same upside down. With software rendering, Qt 6.4 can crash when it draws
      // tiny rounded corners that are rotated by exactly 180 degrees.
      rotation: wind.bearing % 180
      opacity: 0.4 * wind.strength * Math.sin(progress * Math.PI)
    }
  }
}
