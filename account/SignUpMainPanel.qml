import QtQuick
import Account
import Ui

SignUpScreen {
  id: screen
  anchors.fill: parent
  appleButtonObject: services.appleButton
  go_NickNamePanel: nickNameStep
  firstNameInputField: firstName
  lastNameInputField: lastName
  emailInputField: email
  passwordInputField: password
  confirmPasswordInputField: confirmPassword
  nickNameInputField: nickNameStep.nickName
  referralCodeInputField: nickNameStep.referralCode
  warningText: warning
  profileImage: nickNameStep.profileImage

  FormPage {
    title.text: nickNameStep.visible ? "YOUR NAME" : "SIGN UP"
    onBack: screen.CancelButtonAction()

    Column {
      visible: !nickNameStep.visible
      width: parent.width
      spacing: 36
      Row {
        spacing: 36
        InputField { id: firstName; width: 582; placeholder: "First name" }
        InputField { id: lastName; width: 582; placeholder: "Last name" }
      }
      InputField { id: email; width: parent.width; placeholder: "E-mail" }
      InputField { id: password; width: parent.width; placeholder: "Password"; isMasked: true }
      InputField { id: confirmPassword; width: parent.width; placeholder: "Password once more"; isMasked: true }
      Button { caption: "SIGN UP"; width: parent.width; height: 150; onClicked: screen.SignUpButtonAction() }
    }
    NickNameStep {
      id: nickNameStep
      visible: false
      width: parent.width
      isAvatarAsked: screen.isAvatarAsked
      onAvatarTapped: screen.ProfileImageButtonAction()
      onSaved: screen.SaveButtonAction()
    }
    Label {
      id: warning
      visible: false
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      color: Theme.red
    }
    ServiceButtons {
      id: services
      visible: !nickNameStep.visible
      anchors.horizontalCenter: parent.horizontalCenter
      onFacebookChosen: screen.OnFBLogin()
      onGoogleChosen: screen.OnGPlusLogin()
      onAppleChosen: screen.OnAppleLogin()
    }
  }
  Button {
    visible: !nickNameStep.visible
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 110 }
    kind: Button.Quiet
    caption: "I HAVE AN ACCOUNT"
    onClicked: screen.ExistingUserButtonAction()
  }
}
