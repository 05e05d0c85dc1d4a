pragma ComponentBehavior: Bound
import QtQuick
import Ui

// Arrows at the edges of the screen that point to the card when it is out of view. A light runs along them.
Item {
  id: guide
  property bool toLeft: false
  property bool toRight: false
  property bool upwards: false
  property bool downwards: false
  property point middle
  property real lightPosition
  NumberAnimation on lightPosition {
    running: guide.visible && (guide.toLeft || guide.toRight || guide.upwards || guide.downwards)
    from: 0
    to: 4
    duration: 900
    loops: Animation.Infinite
  }

  component ArrowRow: Row {
    property bool isActive: false
    spacing: -62
    opacity: isActive ? 1 : 0
    visible: opacity > 0
    Behavior on opacity { NumberAnimation { duration: 250 } }
    Repeater {
      model: 3
      Icon {
        required property int index
        name: "next"
        width: 150; height: 150
        stroke: 3
        opacity: 0.25 + 0.75 * Math.max(0, 1 - Math.abs(guide.lightPosition - 0.5 - index))
      }
    }
  }
  ArrowRow { isActive: guide.toLeft; rotation: 180; x: 30; y: guide.middle.y - height / 2 }
  ArrowRow { isActive: guide.toRight; x: guide.width - width - 30; y: guide.middle.y - height / 2 }
  ArrowRow { isActive: guide.upwards; rotation: -90; x: guide.middle.x - width / 2; y: 330 }
  ArrowRow { isActive: guide.downwards; rotation: 90; x: guide.middle.x - width / 2; y: guide.middle.y + 560 }
}
