import QtQuick
import Account
import Engine
import Ui

SelectedItem {
  id: row
  width: 1536; height: 244
  teamNameText: name
  teamLogo: logo

  Tappable {
    id: touch
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 12; bottomMargin: 12 }
    onClicked: row.SelectButtonAction()
    Panel {
      anchors.fill: parent
      color: touch.isPressed || row.isSelected ? Theme.raised : Theme.court
      border.color: row.isSelected ? Theme.gold : Theme.line
      border.width: row.isSelected ? 6 : 3
    }
    Picture { id: logo; x: 30; width: 180; height: 180; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      id: name
      anchors { left: logo.right; leftMargin: 44; right: check.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
      fontSize: 88
    }
    Rectangle {
      id: check
      visible: row.isSelected
      width: 76; height: 76; radius: 38
      color: Theme.gold
      anchors { right: parent.right; rightMargin: 44; verticalCenter: parent.verticalCenter }
      Caption { anchors.centerIn: parent; text: "✓"; fontSize: 54; color: Theme.night }
    }
  }
}
