import QtQuick
import Account
import Engine
import Ui

SettingsView {
  id: view
  settingsTableView: list
  body: list

  component SoundButton: ToggleBase {
    sound: "button_tap"
    id: button
    property alias caption: word.text
    width: 180; height: 96
    opacity: isPressed ? 0.6 : 1
    Rectangle {
      anchors.fill: parent
      radius: 24
      color: button.isOn ? Theme.gold : Theme.night
      border { color: button.isOn ? Theme.gold : Theme.line; width: 3 }
    }
    Caption {
      id: word
      anchors.centerIn: parent
      fontSize: 56
      color: button.isOn ? Theme.night : Theme.gold
    }
  }
  ToggleGroup { id: soundGroup }

  SettingsTableView {
    id: list
    anchors.fill: parent
    sound_toggles: [soundOff, soundOn]

    ScrollView {
      anchors.fill: parent
      Column {
        x: Theme.margin
        width: list.width - 2 * x
        topPadding: 44
        bottomPadding: 60
        spacing: 22
        Caption { text: "SETTINGS"; fontSize: Theme.title; color: Theme.head }
        Panel {
          visible: view.isGuest
          width: parent.width
          height: 300
          border.color: Theme.gold
          Column {
            x: 44
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - 560
            Caption { text: "PLAYING AS A GUEST"; width: parent.width }
            Label {
              text: (view.hasSignedUp ? "Sign in" : "Sign up") + " to save your cards and compete with others."
              width: parent.width
              wrap: true
              color: Theme.dim
            }
          }
          Button {
            caption: view.hasSignedUp ? "SIGN IN" : "SIGN UP"
            anchors { right: parent.right; rightMargin: 44; verticalCenter: parent.verticalCenter }
            onClicked: list.OnTapAction(SettingsTableView.LogOutOrSignUp)
          }
        }
        Panel {
          width: parent.width
          height: 144
          Icon {
            name: "sound"
            color: Theme.gold
            x: 40
            width: 64; height: 64
            anchors.verticalCenter: parent.verticalCenter
          }
          Caption { text: "SOUND"; x: 150; fontSize: 66; anchors.verticalCenter: parent.verticalCenter }
          Row {
            anchors { right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
            spacing: 12
            SoundButton {
              id: soundOff
              caption: "OFF"
              group: soundGroup
              onClicked: list.OnSoundToggleAction(soundOff)
            }
            SoundButton {
              id: soundOn
              caption: "ON"
              group: soundGroup
              onClicked: list.OnSoundToggleAction(soundOn)
            }
          }
        }
        SettingsRow {
          caption: "HOW TO PLAY"
          icon: "play"
          onClicked: list.OnTapAction(SettingsTableView.Tutorial)
        }
        SettingsRow {
          caption: "HELP AND SUPPORT"
          icon: "help"
          onClicked: list.OnTapAction(SettingsTableView.Support)
        }
        SettingsRow {
          caption: "PROMO CODE"
          icon: "gift"
          onClicked: list.OnTapAction(SettingsTableView.PromoCode)
        }
        SettingsRow {
          visible: !view.isGuest
          caption: "REFER A FRIEND"
          icon: "social"
          onClicked: list.OnTapAction(SettingsTableView.ReferFriend)
        }
        SettingsRow {
          visible: !view.isSocialUser
          caption: "CHANGE PASSWORD"
          icon: "lock"
          onClicked: list.OnTapAction(SettingsTableView.ChangePassword)
        }
        SettingsRow {
          caption: "BLOCKED USERS"
          icon: "eye"
          onClicked: list.OnTapAction(SettingsTableView.BlockedUsers)
        }
        SettingsRow {
          caption: "TERMS AND PRIVACY"
          icon: "quest"
          onClicked: list.OnTapAction(SettingsTableView.Terms)
        }
        SettingsRow {
          visible: !view.isGuest
          caption: "LOG OUT"
          icon: "back"
          onClicked: list.OnTapAction(SettingsTableView.LogOutOrSignUp)
        }
        SettingsRow {
          caption: "DEACTIVATE ACCOUNT"
          icon: "pause"
          info: "about deactivating"
          onClicked: list.OnTapAction(SettingsTableView.DeactivateAccount)
          onInfoTapped: list.OnTapAction(SettingsTableView.DeactivationInfo)
        }
        SettingsRow {
          caption: "DELETE ACCOUNT"
          icon: "trash"
          tone: Theme.red
          info: "about deleting"
          onClicked: list.OnTapAction(SettingsTableView.DeleteAccount)
          onInfoTapped: list.OnTapAction(SettingsTableView.DeletionInfo)
        }
        Label {
          text: list.versionText
          color: Theme.dim
          width: parent.width
          alignment: Qt.AlignHCenter
        }
      }
    }
  }
}
