import QtQuick
import Account
import Ui

TeamEditPanelView {
  id: panel
  content: teams
  saveButton: save
  SubPage {
    title: "YOUR TEAM"
    bottomMargin: 210
    Grid { id: teams; columns: 2; spacing: Theme.gap }
  }
  Button {
    id: save
    caption: "SAVE"
    width: 900; height: 150
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 30 }
    onClicked: panel.OnSaveAction()
  }
}
