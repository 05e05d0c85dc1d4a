import QtQuick
import Account
import Ui

LoginScreen {
  id: screen
  anchors.fill: parent
  appleButtonObject: services.appleButton
  go_NickNamePanel: nickNameStep
  emailInputField: email
  passwordInputField: password
  nickNameInputField: nickNameStep.nickName
  referralCodeInputField: nickNameStep.referralCode
  profileImage: nickNameStep.profileImage

  Page {
    id: page
    title: nickNameStep.visible ? "YOUR PROFILE" : screen.isPasswordForgotten ? "FORGOT PASSWORD" : "SIGN IN"
    hasBack: true
    onBack: screen.CancelButtonAction()

    CardFan { visible: !nickNameStep.visible; first: 2; anchors.horizontalCenter: parent.horizontalCenter }
    Column {
      visible: !nickNameStep.visible
      width: parent.width
      spacing: 44
      InputField { id: email; width: parent.width; placeholder: "Email" }
      InputField {
        id: password
        visible: !screen.isPasswordForgotten
        width: parent.width
        placeholder: "Password"
        isMasked: true
      }
      WarningLine { text: screen.warning }
      Button {
        isDefault: true
        caption: screen.isPasswordForgotten ? "SEND" : "LOGIN"
        width: parent.width; height: 150
        onClicked: screen.LoginOrSendButtonAction()
      }
      Button {
        visible: !screen.isPasswordForgotten
        kind: Button.Quiet
        caption: "FORGOT PASSWORD?"
        fontSize: Theme.note
        anchors.horizontalCenter: parent.horizontalCenter
        onClicked: screen.ForgotPasswordButtonAction()
      }
    }
    NickNameStep {
      id: nickNameStep
      visible: false
      width: parent.width
      isAvatarAsked: screen.isAvatarAsked
      warning: screen.warning
      onAvatarTapped: screen.ProfileImageButtonAction()
      onSaved: screen.SaveButtonAction()
    }
    ServiceButtons {
      id: services
      visible: !nickNameStep.visible && !screen.isPasswordForgotten
      anchors.horizontalCenter: parent.horizontalCenter
      onFacebookChosen: screen.OnFBLogin()
      onGoogleChosen: screen.OnGPlusLogin()
      onAppleChosen: screen.OnAppleLogin()
    }
    Button {
      visible: services.visible
      anchors.horizontalCenter: parent.horizontalCenter
      kind: Button.Quiet
      caption: screen.isGuest ? "BACK TO SIGN-UP" : "NEW HERE?  START PLAYING"
      onClicked: screen.isGuest ? screen.SignUpButtonAction() : screen.NewUserButtonAction()
    }
  }
}
