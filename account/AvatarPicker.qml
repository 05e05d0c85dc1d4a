import QtQuick
import Account
import Ui

ProfilePicSelectionController {
  id: picker
  anchors.fill: parent
  content: faces

  FormPage {
    title.text: "CHOOSE YOUR FACE"
    onBack: picker.OnCancelButtonAction()
  }
  ScrollView {
    anchors { fill: parent; topMargin: 300; bottomMargin: 340 }
    Grid {
      id: faces
      columns: 4
      spacing: 36
      anchors.horizontalCenter: parent.horizontalCenter
    }
  }
  Row {
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 110 }
    spacing: Theme.gap
    Button { caption: "CANCEL"; kind: Button.Secondary; width: 580; height: 150; onClicked: picker.OnCancelButtonAction() }
    Button { caption: "SAVE"; width: 580; height: 150; onClicked: picker.OnSaveButtonAction() }
  }
}
