pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Celebration
import Ui
import Wheel

SpinwheelPackAndCardsRewards {
  id: view
  mAnimator: clips
  mImageCard: card
  mImagePack: pack.picture
  Scrim { id: scrim; color: "#d805070f" }
  MouseArea {
    property real start
    anchors.fill: parent
    onPressed: mouse => start = mouse.y
    onReleased: mouse => { if (mouse.y > start + 40) view.OnEndDrag(); }
  }
  Rays {
    id: rays
    width: 2400; height: width
    anchors.centerIn: prize
    color: Theme.glow
    colors: [Theme.glow, "#ff4fa8"]
    opacity: view.isPreview ? 0.4 : 1
  }
  Item {
    id: prize
    anchors {
      horizontalCenter: parent.horizontalCenter
      verticalCenter: parent.verticalCenter
      verticalCenterOffset: -150 + fall
    }
    property real fall: 0
    width: 780; height: 1092
    CardFace { id: card; enabled: false; visible: view.isCard; anchors.fill: parent }
    PackFace { id: pack; visible: !view.isCard; title: view.text; anchors.fill: parent }
  }
  Caption {
    id: prizeText
    anchors { horizontalCenter: parent.horizontalCenter; top: prize.bottom; topMargin: 50 }
    width: view.width - 2 * Theme.margin
    height: 130
    bestFit: true
    alignment: Qt.AlignCenter
    fontSize: 110
    color: Theme.glow
    text: view.text
  }
  Label {
    visible: view.isPreview
    text: "Swipe down to close"
    color: Theme.soft
    anchors { horizontalCenter: parent.horizontalCenter; top: prizeText.bottom; topMargin: 40 }
  }
  Button {
    visible: view.canClaim
    width: 700
    isDefault: true
    caption: "CLAIM"
    anchors { horizontalCenter: parent.horizontalCenter; top: prizeText.bottom; topMargin: 40 }
    onClicked: view.OnClaimClicked()
  }

  component Appear: NumberAnimation {
    target: prize
    property: "scale"
    from: 0.2
    to: 1
    duration: 500
    easing.type: Easing.OutBack
  }
  component Disappear: SequentialAnimation {
    ScriptAction { script: view.OnPlayCloseSound() }
    ParallelAnimation {
      NumberAnimation {
        target: prize
        property: "fall"
        to: view.height
        duration: 350
        easing.type: Easing.InQuad
      }
      NumberAnimation { targets: [scrim, rays, prizeText]; property: "opacity"; to: 0; duration: 350 }
    }
    ScriptAction { script: view.OnDestoryObject() }
  }
  Clips {
    id: clips
    Clip {
      name: "StartClaim"
      SequentialAnimation { Appear {} ScriptAction { script: view.OnEnableClaimButton() } }
    }
    Clip { name: "StartSelected"; Appear {} }
    Clip { name: "EndClaim"; Disappear {} }
    Clip { name: "EndSelected"; Disappear {} }
  }
}
