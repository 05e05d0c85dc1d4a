import QtQuick
import Store
import Ui

// Plus, the number and minus; what can't be had is told in their place for as long as it holds.
QuantityPicker {
  id: picker
  implicitHeight: 96
  visible: !isFixed
  onPunched: punch.restart()
  Row {
    anchors.centerIn: parent
    spacing: 24
    IconButton { icon: "minus"; objectName: "minus"; width: 96; height: 96; enabled: picker.canTake; opacity: enabled ? 1 : 0.3; onClicked: picker.OnMinusAction() }
    Caption {
      id: number
      width: 90; height: 96
      alignment: Qt.AlignCenter
      text: picker.quantity
      SequentialAnimation {
        id: punch
        NumberAnimation { target: number; property: "scale"; to: 1.4; duration: 50 }
        NumberAnimation { target: number; property: "scale"; to: 1; duration: 100 }
      }
    }
    IconButton { icon: "plus"; objectName: "plus"; width: 96; height: 96; enabled: picker.canAdd; opacity: enabled ? 1 : 0.3; onClicked: picker.OnPlusAction() }
  }
  Label { visible: text !== ""; text: picker.popupText; y: parent.height; width: parent.width; alignment: Qt.AlignHCenter; wrap: true; color: Theme.glow; fontSize: Theme.small }
}
