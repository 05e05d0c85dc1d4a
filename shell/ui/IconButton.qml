import QtQuick
import Engine
import Ui

// A button with only an icon, but large enough to tap with a thumb.
ButtonBase {
  id: button
  property alias icon: shape.name
  property alias color: shape.color
  property real iconSize: 70
  implicitWidth: 130
  implicitHeight: 130
  opacity: !enabled ? 0.35 : isPressed ? 0.6 : 1
  Icon {
    id: shape
    anchors.centerIn: parent
    width: button.iconSize
    height: button.iconSize
  }
}
