import QtQuick
import Ui

// A hand that points at a control, with a short hint. Appears below the control, or above it if there isn't
// enough room below.
PointingHandBase {
  id: pointer
  anchors.fill: parent
  readonly property bool isBelow: target.bottom + hand.height + bubble.height + 60 < height
  property real swing
  SequentialAnimation on swing {
    running: pointer.visible
    loops: Animation.Infinite
    NumberAnimation { from: 0; to: 1; duration: 450; easing.type: Easing.OutQuad }
    NumberAnimation { from: 1; to: 0; duration: 450; easing.type: Easing.InQuad }
  }

  Rectangle {
    readonly property real space: 8 + 14 * pointer.swing
    x: pointer.target.x - space
    y: pointer.target.y - space
    width: pointer.target.width + 2 * space
    height: pointer.target.height + 2 * space
    radius: Theme.radius + space
    color: "transparent"
    border { color: Theme.glow; width: 8 }
  }
  Item {
    id: hand
    readonly property real distance: 30 * pointer.swing - 40  // from the control; negative if they overlap
    width: 220
    height: 220
    // Center the fingertip, not the whole hand, on the control's edge.
    x: pointer.target.x + pointer.target.width / 2 - 0.45 * width
    y: pointer.isBelow ? pointer.target.bottom + distance : pointer.target.top - distance - height
    transform: Scale { origin.y: hand.height / 2; yScale: pointer.isBelow ? 1 : -1 }
    Icon { anchors.fill: parent; name: "hand"; color: Theme.abyss; scale: 1.14 }
    Icon { anchors.fill: parent; name: "hand"; color: Theme.ink }
  }
  Rectangle {
    id: bubble
    readonly property real centeredX: pointer.target.x + (pointer.target.width - width) / 2
    readonly property real distance: hand.height + 10
    width: Math.min(label.implicitWidth, 1000) + 100
    height: label.height + 60
    x: Math.max(Theme.margin, Math.min(pointer.width - width - Theme.margin, centeredX))
    y: pointer.isBelow ? pointer.target.bottom + distance : pointer.target.top - distance - height
    radius: Theme.radius
    color: Theme.glow
    border { color: Theme.gold; width: 6 }
    Caption {
      id: label
      width: parent.width - 100
      anchors.centerIn: parent
      text: pointer.hint
      wrap: true
      alignment: Qt.AlignHCenter
      color: "#1b1206"
    }
  }
}
