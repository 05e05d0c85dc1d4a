pragma ComponentBehavior: Bound
import QtQuick
import Boxes
import Ui

// A mystery box that can open. Child items are its contents.
//
//   BoxBody { tone: "#1f9d63"; light: 0.5 }
Item {
  id: body
  property color tone: "#6a3fd0"
  property color shine: Theme.glow
  // brightness of the light inside the box, 0 to 1; as it gets brighter, the lid rises a little
  property real light: 0
  property real red: 0  // color of the light, from 0 (normal) to 1 (red, for a foul)
  property real open: 0  // how far the lid has flown off, 0 to 1
  default property alias content: inside.data
  // How far the lid is raised before it flies off, in item coordinates. The closed lid overlaps the box by
  // 50 units, so the visible gap is smaller.
  readonly property real gap: 110 * light
  width: 660
  height: 560

  component Spill: Glow {
    x: (body.width - width) / 2
    y: 150 - height / 2
    width: 1100 + 900 * body.light
    height: 460 + 500 * body.light
    visible: opacity > 0
  }
  Spill { color: body.shine; opacity: Math.min(1, 1.6 * body.light) * (1 - body.red) }
  Spill { color: Theme.red; opacity: body.red }
  BoxPart {
    id: opening
    x: 33; y: 60
    width: 594; height: 108
    part: BoxPart.Opening
    color: Theme.glow
    visible: body.light > 0
  }
  BoxPart {
    anchors.fill: opening
    part: BoxPart.Opening
    color: Theme.red
    opacity: body.red
    visible: opacity > 0
  }
  Item { id: inside; width: parent.width; height: parent.height }
  BoxPart { id: front; x: 33; y: 168; width: 594; height: 392; color: body.tone }
  Rectangle {
    anchors { left: front.left; right: front.right; top: front.top }
    height: 170
    opacity: body.light
    visible: opacity > 0
    gradient: Gradient {
      GradientStop { position: 0; color: body.red > 0.5 ? Theme.red : body.shine }
      GradientStop { position: 1; color: "#00ffffff" }
    }
  }
  Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 210; text: "?"; fontSize: 320 }
  Item {  // the lid: its top is visible at first, and its underside once it has flown up
    width: parent.width
    height: 218
    x: 520 * body.open
    y: -body.gap - 900 * body.open
    rotation: 75 * body.open
    opacity: Math.min(1, 3 - 3 * body.open)
    visible: opacity > 0
    BoxPart {
      width: parent.width
      height: 104
      part: BoxPart.Top
      color: body.tone
      transform: Scale { origin.y: 104; yScale: Math.max(0, 1 - body.open * 4) }
    }
    BoxPart {
      y: 218
      width: parent.width
      height: 90
      part: BoxPart.Underside
      color: body.tone
      transform: Scale { yScale: Math.max(0, Math.min(1, body.open * 4 - 1)) }
    }
    BoxPart { y: 104; width: parent.width; height: 114; part: BoxPart.Rim; color: body.tone }
  }
}
