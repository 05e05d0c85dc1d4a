pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Home
import Ui

SingleTierPopup {
  id: view
  rewardImage: badge
  activitySliderUi: progress
  claimButton: claim
  buttonGroupShare: share
  buttomGroupClose: close
  buttonGroupSwitch: profile
  Dialog {
    title: view.rewardHeading
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 36
      bottomPadding: 56
      Item {
        width: parent.width; height: 620
        Glow {
          visible: progress.value === 1
          anchors.centerIn: parent
          width: 900; height: 760
          color: Theme.glow
          opacity: 0.5
        }
        Picture { id: badge; anchors.centerIn: parent; width: 600; height: 600 }
      }
      Caption {
        visible: profile.visible
        text: "YOU EARNED A BADGE!"
        width: parent.width
        alignment: Qt.AlignHCenter
        color: Theme.glow
      }
      Label {
        text: view.rewardInfo
        width: parent.width
        alignment: Qt.AlignHCenter
        wrap: true
        color: Theme.soft
      }
      ProgressBar { id: progress; anchors.horizontalCenter: parent.horizontalCenter; width: 900 }
      Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 70
        Repeater {
          model: view.rewards
          Row {
            id: reward
            required property var modelData
            spacing: 20
            Picture { sprite: reward.modelData.sprite; width: 110; height: 110 }
            Caption { text: reward.modelData.text; anchors.verticalCenter: parent.verticalCenter }
          }
        }
      }
    }
    buttons: [
      Button { id: claim; caption: "CLAIM"; isDefault: true; onClicked: view.ClaimApi() },
      Button { id: share; caption: "SHARE"; kind: Button.Secondary; onClicked: view.Shareinfo() },
      Button { id: close; caption: "CLOSE"; kind: Button.Secondary; onClicked: view.OnCancelAction() },
      Button { id: profile; caption: "GO TO PROFILE"; onClicked: view.SwitchToProfile() }
    ]
  }
}
