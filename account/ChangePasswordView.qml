import QtQuick
import Account
import Ui

ChangePasswordView {
  id: view
  oldPassword: old
  newPassword: fresh
  confirmNewPassword: confirmed
  go_errorMessage: error
  Page {
    title: "NEW PASSWORD"
    hasBack: true
    spacing: 64  // leaves room for an error message below each field
    onBack: view.OnCancelAction()
    InputField {
      id: old
      width: parent.width
      placeholder: "Old password"
      isMasked: true
      // The error message for all three fields. ChangePasswordView moves it below the invalid one.
      Label {
        id: error
        visible: false
        x: 44; y: parent.height
        width: parent.width - 2 * x
        color: Theme.red
        fontSize: Theme.small
      }
    }
    InputField { id: fresh; width: parent.width; placeholder: "New password"; isMasked: true }
    InputField { id: confirmed; width: parent.width; placeholder: "Re-enter new password"; isMasked: true }
    Button {
      isDefault: true
      caption: "SAVE"
      width: parent.width; height: 150
      onClicked: view.OnSaveAction()
    }
    Label {
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      color: Theme.dim
      text: "You'll need to sign in again with your new password."
    }
  }
}
