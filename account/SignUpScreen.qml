pragma ComponentBehavior: Bound
import QtQuick
import Account
import Engine
import Ui

// The sign-up form, with a locker room in the background. The user's name appears on a jersey, and each valid
// field turns on a lamp.
SignUpScreen {
  id: screen
  anchors.fill: parent
  appleButtonObject: services.appleButton
  go_NickNamePanel: namePage
  firstNameInputField: firstName
  lastNameInputField: lastName
  emailInputField: email
  passwordInputField: password
  confirmPasswordInputField: confirmPassword
  nickNameInputField: nickNameStep.nickName
  referralCodeInputField: nickNameStep.referralCode
  profileImage: nickNameStep.profileImage

  // An input field that glows when its text is valid.
  component Field: InputField {
    id: field
    property bool isValid
    Rectangle {
      visible: field.isValid
      anchors.fill: parent
      radius: 28
      color: "#1cffb050"
      border { color: "#b0ffd9a0"; width: field.isFocused ? 0 : 4 }
    }
  }
  component LockerCard: CardFace {
    // A card in a locker next to the user's. `offset` is its distance from the center of that locker's
    // visible part, toward the edge of the screen.
    property real offset
    property real elevation
    property int side: 1
    enabled: false
    x: room.width / 2 + side * (room.neighborX + offset) * room.unitSize - width / 2
    y: room.benchY - elevation * room.unitSize - height / 2
  }

  LockerRoom {
    id: room
    readonly property bool isShort: height < 2500
    readonly property real brightness: Array.from(screen.validFields).filter(isValid => isValid).length / 5
    readonly property real unitSize: Math.min(1, (form.y - 210) / 1128)
    readonly property real benchY: form.y - 40 - 84 * unitSize
    readonly property real lockerWidth: 676 * unitSize
    readonly property real neighborX: (378 + Math.min(1054, width / 2 / unitSize)) / 2
    visible: !namePage.visible
    anchors.fill: parent
    onBrightnessChanged: swing.restart()
    unit: unitSize
    bench: benchY

    MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
    LockerCard { sample: 2; width: 262 * room.unitSize; side: -1; offset: 44; elevation: 696; rotation: -4 }
    LockerCard { sample: 1; width: 262 * room.unitSize; offset: 44; elevation: 696; rotation: 5 }
    LockerCard { sample: 4; width: 352 * room.unitSize; side: -1; offset: -15; elevation: 240; rotation: 4 }
    LockerCard { sample: 0; width: 352 * room.unitSize; offset: -15; elevation: 240; rotation: -5 }
    Shirt {
      width: 580 * room.unitSize; height: 900 * room.unitSize
      x: (room.width - width) / 2
      y: room.benchY - 910 * room.unitSize
      team: screen.team
      name: lastName.text.trim() || firstName.text.trim()
      number: "26"
      transformOrigin: Item.Top
      SequentialAnimation on rotation {
        id: swing
        running: false
        NumberAnimation { to: 2.5; duration: 120; easing.type: Easing.OutSine }
        NumberAnimation { to: -1.5; duration: 200; easing.type: Easing.InOutSine }
        NumberAnimation { to: 0; duration: 200; easing.type: Easing.InOutSine }
      }
    }
    // A dark overlay on the user's locker. It fades a little with each valid field.
    Rectangle {
      width: room.lockerWidth; height: 1004 * room.unitSize
      x: (room.width - width) / 2
      y: room.benchY - height
      color: "#0b1020"
      opacity: 0.5 * (1 - room.brightness)
      visible: opacity > 0
      Behavior on opacity { NumberAnimation { duration: 250 } }
    }
    Repeater {
      model: 5
      Lamp {
        required property int index
        width: 300 * room.unitSize; height: width
        x: (room.width - room.lockerWidth) / 2 + room.lockerWidth * (index + 0.5) / 5 - width / 2
        y: room.benchY - 896 * room.unitSize - height / 2
        light: screen.validFields[index] ? 1 : 0
        Behavior on light { NumberAnimation { duration: 250 } }
      }
    }
    Rectangle {
      width: room.lockerWidth; height: 108 * room.unitSize
      x: (room.width - width) / 2
      y: room.benchY - 1044 * room.unitSize
      color: "#141a36"
      border { color: "#5a6bb5"; width: 4 }
      Caption {
        anchors { fill: parent; leftMargin: 24; rightMargin: 24 }
        text: (firstName.text + " " + lastName.text).trim() || "YOUR LOCKER"
        upperCase: true
        bestFit: true
        alignment: Qt.AlignCenter
        fontSize: 74 * room.unitSize
      }
    }
    IconButton { icon: "back"; x: 14; y: 40; onClicked: screen.CancelButtonAction() }
    Caption { x: 150; y: 44; text: "SIGN UP"; fontSize: Theme.title }

    Column {
      id: form
      readonly property real gap: room.isShort ? 24 : 32
      readonly property real half: (width - gap) / 2
      anchors {
        left: parent.left
        right: parent.right
        bottom: parent.bottom
        leftMargin: Theme.margin
        rightMargin: Theme.margin
        bottomMargin: room.isShort ? 16 : 90
      }
      spacing: 12
      Flow {
        width: parent.width
        spacing: form.gap
        Field { id: firstName; width: form.half; placeholder: "First name"; isValid: screen.validFields[0] }
        Field { id: lastName; width: form.half; placeholder: "Last name"; isValid: screen.validFields[1] }
        Field { id: email; width: form.width; placeholder: "Email"; isValid: screen.validFields[2] }
        Field {
          id: password
          width: room.isShort ? form.half : form.width
          placeholder: "Password"
          isMasked: true
          isValid: screen.validFields[3]
        }
        Field {
          id: confirmPassword
          width: password.width
          placeholder: "Re-enter password"
          isMasked: true
          isValid: screen.validFields[4]
        }
      }
      WarningLine { height: 44; text: screen.warning }
      Button {
        isDefault: true
        caption: "SIGN UP"
        width: parent.width; height: 160
        fontSize: 84
        onClicked: screen.SignUpButtonAction()
      }
      Item { width: 1; height: room.isShort ? 1 : 24 }
      ServiceButtons {
        id: services
        anchors.horizontalCenter: parent.horizontalCenter
        onFacebookChosen: screen.OnFBLogin()
        onGoogleChosen: screen.OnGPlusLogin()
        onAppleChosen: screen.OnAppleLogin()
      }
      Button {
        anchors.horizontalCenter: parent.horizontalCenter
        kind: Button.Quiet
        caption: "I HAVE AN ACCOUNT"
        onClicked: screen.ExistingUserButtonAction()
      }
    }
  }

  Page {
    id: namePage
    visible: false
    title: "YOUR PROFILE"
    hasBack: true
    onBack: screen.CancelButtonAction()
    NickNameStep {
      id: nickNameStep
      width: parent.width
      isAvatarAsked: screen.isAvatarAsked
      warning: screen.warning
      onAvatarTapped: screen.ProfileImageButtonAction()
      onSaved: screen.SaveButtonAction()
    }
  }
}
