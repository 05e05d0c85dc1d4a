import QtQuick
import Profile
import Ui

TeamEditPanelView {
  id: panel
  content: teams
  saveButton: save
  Page {
    title: "YOUR TEAM"
    Grid { id: teams; columns: 2; spacing: Theme.gap }
    footer: Button {
      id: save
      caption: "SAVE"
      width: parent.width; height: 150
      onClicked: panel.OnSaveAction()
    }
  }
}
