pragma ComponentBehavior: Bound
import QtQuick
import Ui
import Wheel

// The prize wheel and the lights around it. The wheel is drawn into a texture once, so it can turn without
// being redrawn.
SpinController {
  id: wheel
  property bool isVIP: false
  readonly property real unit: width / 1480
  mWheel: disc
  mWheelRewards: [p0, p1, p2, p3, p4, p5, p6, p7]

  component Segment: WheelPrize {
    property alias angle: place.angle
    x: 670 - width / 2
    transform: Rotation { id: place; origin.x: 215; origin.y: 670 }
  }
  Item {
    width: 1480; height: 1480
    scale: wheel.unit
    transformOrigin: Item.TopLeft
    // The lights swap colors whenever a pin passes the pointer, so their blinking slows down with the wheel.
    Repeater {
      model: 32
      Rectangle {
        required property int index
        readonly property real angle: index * Math.PI / 16
        x: 740 + 706 * Math.sin(angle) - 15; y: 740 - 706 * Math.cos(angle) - 15
        width: 30; height: 30; radius: 15
        color: (index + wheel.ticks) % 2 ? Theme.glow : wheel.isVIP ? "#6a4a1a" : "#7a3a5a"
      }
    }
    Item {
      id: disc
      x: 70; y: 70
      width: 1340; height: 1340
      // With software rendering on a scaled display, Qt 6.4 would leave the texture empty.
      layer {
        enabled: GraphicsInfo.api !== GraphicsInfo.Software || Screen.devicePixelRatio === 1
        smooth: true
        textureSize: wheel.textureSize
      }
      WheelFace { anchors.fill: parent; isVIP: wheel.isVIP; specials: wheel.specials }
      Segment { id: p0; angle: 0 }
      Segment { id: p1; angle: 45 }
      Segment { id: p2; angle: 90 }
      Segment { id: p3; angle: 135 }
      Segment { id: p4; angle: 180 }
      Segment { id: p5; angle: 225 }
      Segment { id: p6; angle: 270 }
      Segment { id: p7; angle: 315 }
    }
  }
}
