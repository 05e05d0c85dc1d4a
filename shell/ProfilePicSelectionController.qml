import QtQuick
import Shell
import Ui

ProfilePicSelectionController {
  id: picker
  anchors.fill: parent
  content: faces

  Page {
    title: "CHOOSE AN AVATAR"
    hasBack: true
    onBack: picker.OnCancelButtonAction()
    Column {
      visible: picker.isMissing
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: Theme.gap
      Label { text: "Couldn't load the avatars."; color: Theme.dim }
      Button {
        anchors.horizontalCenter: parent.horizontalCenter
        caption: "RELOAD"
        onClicked: picker.Load()
      }
    }
    Grid {
      id: faces
      columns: 4
      spacing: 36
      anchors.horizontalCenter: parent.horizontalCenter
    }
    footer: Row {
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: Theme.gap
      Button {
        caption: "CANCEL"
        kind: Button.Secondary
        width: 580; height: 150
        onClicked: picker.OnCancelButtonAction()
      }
      Button {
        isDefault: true
        caption: "SAVE"
        width: 580; height: 150
        onClicked: picker.OnSaveButtonAction()
      }
    }
  }
}
