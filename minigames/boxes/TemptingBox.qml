import QtQuick
import Boxes
import Ui

// A closed one, in which something glows. Now and then it stirs.
Item {
  id: box
  property real light: 0.25
  property color tone: "#6a3fd0"
  width: 660
  height: 560

  Glow { x: -60; y: box.height - 60; width: box.width + 120; height: 120; color: "#e005030c" }
  Glow { anchors.horizontalCenter: parent.horizontalCenter; y: 218 - height / 2; width: 1500; height: 900; color: Theme.glow; opacity: box.light }
  Item {
    id: body
    anchors.fill: parent
    transformOrigin: Item.Bottom
    BoxPart { x: 33; y: 60; width: 594; height: 108; part: BoxPart.Opening; color: Theme.glow }
    BoxPart { x: 33; y: 168; width: 594; height: 392; color: box.tone }
    Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 210; text: "?"; fontSize: 320 }
    Item {
      id: lid
      y: -40 * box.light
      width: parent.width
      height: 218
      BoxPart { width: parent.width; height: 104; part: BoxPart.Top; color: box.tone }
      BoxPart { y: 104; width: parent.width; height: 114; part: BoxPart.Rim; color: box.tone }
      Glow { x: -120; y: 130; width: parent.width + 240; height: 170; color: Theme.glow; opacity: box.light }
      Rectangle { x: 33; y: 214; width: 594; height: 12; color: "#fff6d8"; opacity: Math.min(1, 2 * box.light) }
    }
  }
  SequentialAnimation {
    running: box.visible
    loops: Animation.Infinite
    PauseAnimation { duration: 3500 }
    NumberAnimation { target: box; property: "light"; to: 0.7; duration: 500; easing.type: Easing.InOutQuad }
    SequentialAnimation {
      loops: 3
      NumberAnimation { target: body; property: "rotation"; to: 2.5; duration: 45 }
      NumberAnimation { target: body; property: "rotation"; to: -2.5; duration: 80 }
      NumberAnimation { target: body; property: "rotation"; to: 0; duration: 45 }
    }
    NumberAnimation { target: box; property: "light"; to: 0.25; duration: 900; easing.type: Easing.InOutQuad }
  }
}
