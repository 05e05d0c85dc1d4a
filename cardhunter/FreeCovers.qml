import QtQuick
import Cardhunter
import Engine
import Ui

// Shows the time left until the next free covers, then a button to claim them.
FreeCoversBase {
  id: gift
  width: 350; height: 116

  Rectangle {
    visible: !gift.canClaim && gift.timerText !== ""
    anchors.fill: parent
    radius: 34
    color: "#c00b1020"
    border { color: Theme.line; width: 3 }
    Icon {
      name: "gift"
      color: Theme.dim
      width: 64; height: 64
      x: 28
      anchors.verticalCenter: parent.verticalCenter
    }
    Label { text: "Free covers in"; x: 116; y: 12; fontSize: 32; color: Theme.dim }
    Caption { text: gift.timerText; x: 116; y: 46; fontSize: 62 }
  }
  Button {
    visible: gift.canClaim
    anchors.fill: parent
    caption: "CLAIM COVERS"
    fontSize: 54
    onClicked: gift.OnCollectReward()
    transform: Translate { id: shake }
    SequentialAnimation {
      running: gift.canClaim && gift.visible
      alwaysRunToEnd: true
      loops: Animation.Infinite
      PauseAnimation { duration: 3000 }
      NumberAnimation { target: shake; property: "x"; to: 14; duration: 60 }
      NumberAnimation { target: shake; property: "x"; to: -14; duration: 100 }
      NumberAnimation { target: shake; property: "x"; to: 8; duration: 90 }
      NumberAnimation { target: shake; property: "x"; to: 0; duration: 80 }
    }
  }
}
