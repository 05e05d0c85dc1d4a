import QtQuick
import Engine
import Ui

// Lets a new user choose a nickname and an avatar.
Column {
  id: step
  property alias profileImage: face
  property alias nickName: nickName
  property alias referralCode: referralCode
  property alias warning: warning.text
  property bool isAvatarAsked: false
  signal avatarTapped()
  signal saved()
  spacing: 44

  Tappable {
    objectName: "avatar"
    width: 460; height: 460
    opacity: isPressed ? 0.6 : 1
    anchors.horizontalCenter: parent.horizontalCenter
    onClicked: step.avatarTapped()
    Rectangle {
      id: ring
      anchors.fill: parent
      radius: width / 2
      color: Theme.court
      border { color: Theme.gold; width: 10 }
      SequentialAnimation on scale {
        running: step.isAvatarAsked
        loops: 3
        NumberAnimation { to: 1.07; duration: 180 }
        NumberAnimation { to: 1; duration: 260 }
      }
    }
    Picture { id: face; anchors { fill: parent; margins: 16 } fill: Picture.Crop; radius: width / 2 }
    Caption {
      visible: face.sprite.isNull
      anchors.centerIn: parent
      text: "CHOOSE\nAN AVATAR"
      alignment: Qt.AlignHCenter
      color: Theme.gold
    }
    Rectangle {
      visible: !face.sprite.isNull
      width: 110; height: 110; radius: 55
      anchors { right: parent.right; bottom: parent.bottom }
      color: Theme.gold
      Icon { name: "edit"; color: Theme.night; anchors { fill: parent; margins: 26 } }
    }
  }
  InputField { id: nickName; width: parent.width; placeholder: "Nickname"; characterLimit: 30 }
  InputField { id: referralCode; width: parent.width; placeholder: "Referral code (optional)" }
  WarningLine { id: warning }
  Button { isDefault: true; caption: "SAVE"; width: parent.width; height: 150; onClicked: step.saved() }
}
