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
  warningText: page.message
  profileImage: nickNameStep.profileImage

  Page {
    id: page
    title: nickNameStep.visible ? "YOUR NAME" : "SIGN UP"
    hasBack: true
    onBack: screen.CancelButtonAction()

    CardFan { visible: !nickNameStep.visible; first: 5; anchors.horizontalCenter: parent.horizontalCenter }
    Column {
      visible: !nickNameStep.visible
      width: parent.width
      spacing: 36
      Row {
        spacing: 36
        InputField { id: firstName; width: page.width / 2 - Theme.margin - 18; placeholder: "First name" }
        InputField { id: lastName; width: firstName.width; placeholder: "Last name" }
      }
      InputField { id: email; width: parent.width; placeholder: "E-mail" }
      InputField { id: password; width: parent.width; placeholder: "Password"; isMasked: true }
      InputField { id: confirmPassword; width: parent.width; placeholder: "Password once more"; isMasked: true }
      Button { isDefault: true; caption: "SIGN UP"; width: parent.width; height: 150; onClicked: screen.SignUpButtonAction() }
    }
    NickNameStep {
      id: nickNameStep
      visible: false
      width: parent.width
      isAvatarAsked: screen.isAvatarAsked
      onAvatarTapped: screen.ProfileImageButtonAction()
      onSaved: screen.SaveButtonAction()
    }
    ServiceButtons {
      id: services
      visible: !nickNameStep.visible
      anchors.horizontalCenter: parent.horizontalCenter
      onFacebookChosen: screen.OnFBLogin()
      onGoogleChosen: screen.OnGPlusLogin()
      onAppleChosen: screen.OnAppleLogin()
    }
    Button {
      visible: services.visible
      anchors.horizontalCenter: parent.horizontalCenter
      kind: Button.Quiet
      caption: "I HAVE AN ACCOUNT"
      onClicked: screen.ExistingUserButtonAction()
    }
  }
}
