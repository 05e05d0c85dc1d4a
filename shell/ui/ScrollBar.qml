import QtQuick
import Engine

// A draggable vertical scroll bar that fades when scrolling stops.
Item {
  id: bar
  required property ScrollViewBase view
  readonly property real scrollRange: view.content ? view.content.height - view.height : 0
  anchors { right: parent?.right; top: parent?.top; bottom: parent?.bottom }
  width: 40
  visible: view.isVertical && scrollRange > 1
  Rectangle {
    id: thumb
    width: 10
    radius: 5
    anchors { right: parent.right; rightMargin: 6 }
    height: Math.max(120, bar.height * bar.view.height / (bar.view.height + bar.scrollRange))
    y: Math.max(0, Math.min(1, bar.view.offset.y / bar.scrollRange)) * (bar.height - height)
    color: Theme.dim
    opacity: bar.view.isMoving || grip.pressed || grip.containsMouse ? 0.9 : 0.25
    Behavior on opacity { NumberAnimation { duration: 300 } }
  }
  MouseArea {
    id: grip
    property real grabbedAt
    anchors { fill: parent }
    hoverEnabled: true
    preventStealing: true
    onPressed: mouse => {
      if (mouse.y < thumb.y || mouse.y > thumb.y + thumb.height) grabbedAt = thumb.height / 2
      else grabbedAt = mouse.y - thumb.y
      move(mouse.y)
    }
    onPositionChanged: mouse => { if (pressed) move(mouse.y) }
    onReleased: bar.view.ReleaseBar()
    onCanceled: bar.view.ReleaseBar()
    function move(y: real) {
      const fraction = (y - grabbedAt) / Math.max(1, bar.height - thumb.height)
      bar.view.DragBar(Qt.point(0, fraction))
    }
  }
}
