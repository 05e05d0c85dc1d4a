import QtQuick
import Account
import Ui

ChangePasswordView {
  id: view
  oldPassword: old
  newPassword: fresh
  confirmNewPassword: confirmed
  go_errorMessage: error
  FormPage {
    title.text: "NEW PASSWORD"
    onBack: view.OnCancelAction()
    InputField { id: old; width: parent.width; placeholder: "Old password"; isMasked: true }
    InputField { id: fresh; width: parent.width; placeholder: "New password"; isMasked: true }
    InputField { id: confirmed; width: parent.width; placeholder: "New password once more"; isMasked: true }
    Label { id: error; visible: false; width: parent.width; wrap: true; alignment: Qt.AlignHCenter; color: Theme.red }
    Button { caption: "SAVE"; width: parent.width; height: 150; onClicked: view.OnSaveAction() }
    Label {
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      color: Theme.dim
      text: "You sign in again with your new password afterwards."
    }
  }
}
