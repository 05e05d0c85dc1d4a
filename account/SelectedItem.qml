import QtQuick
import Account
import Engine
import Ui

SelectedItem {
  id: row
  width: 1536; height: 244
  teamLogo: logo

  Tappable {
    id: touch
    anchors {
      fill: parent
      leftMargin: Theme.margin
      rightMargin: Theme.margin
      topMargin: 12
      bottomMargin: 12
    }
    onClicked: row.SelectButtonAction()
    Panel {
      anchors.fill: parent
      border.color: row.isSelected ? Theme.gold : Theme.line
      border.width: row.isSelected ? 7 : 3
      gradient: Gradient {
        orientation: Gradient.Horizontal
        GradientStop {
          position: 0
          color: Qt.tint(Theme.court, Qt.alpha(row.color, touch.isPressed ? 0.7 : 0.35))
        }
        GradientStop { position: 0.75; color: touch.isPressed || row.isSelected ? Theme.raised : Theme.court }
      }
    }
    Picture { id: logo; x: 34; width: 180; height: 180; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      text: row.teamNameText
      anchors {
        left: logo.right
        leftMargin: 44
        right: check.left
        rightMargin: 20
        verticalCenter: parent.verticalCenter
      }
      fontSize: 88
    }
    Rectangle {
      id: check
      visible: row.isSelected
      width: 84; height: 84; radius: 42
      color: Theme.gold
      anchors { right: parent.right; rightMargin: 44; verticalCenter: parent.verticalCenter }
      Icon { anchors.centerIn: parent; name: "check"; width: 56; height: 56; color: Theme.night }
    }
  }
}
