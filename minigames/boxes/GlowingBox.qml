import QtQuick
import Boxes
import Ui

// A closed box that glows inside and shakes from time to time.
Item {
  id: box
  width: body.width
  height: body.height

  Glow { x: -60; y: box.height - 60; width: box.width + 120; height: 120; color: "#e005030c" }
  BoxBody { id: body; light: 0.25; transformOrigin: Item.Bottom }
  SequentialAnimation {
    running: box.visible
    loops: Animation.Infinite
    PauseAnimation { duration: 3500 }
    NumberAnimation { target: body; property: "light"; to: 0.7; duration: 500; easing.type: Easing.InOutQuad }
    SequentialAnimation {
      loops: 3
      NumberAnimation { target: body; property: "rotation"; to: 2.5; duration: 45 }
      NumberAnimation { target: body; property: "rotation"; to: -2.5; duration: 80 }
      NumberAnimation { target: body; property: "rotation"; to: 0; duration: 45 }
    }
    NumberAnimation {
      target: body
      property: "light"
      to: 0.25
      duration: 900
      easing.type: Easing.InOutQuad
    }
  }
}
