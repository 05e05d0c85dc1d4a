import QtQuick
import Account
import Ui

ServiceSignIn {
  id: dialog
  anchors.fill: parent
  Rectangle { anchors.fill: parent; color: Theme.abyss; opacity: 0.8 }
  MouseArea { anchors.fill: parent }
  Panel {
    anchors.centerIn: parent
    width: 1240; height: content.height + 160
    Column {
      id: content
      anchors.centerIn: parent
      width: parent.width - 160
      spacing: 60
      Caption {
        anchors.horizontalCenter: parent.horizontalCenter
        text: "SIGN IN WITH " + dialog.service.toUpperCase()
        fontSize: 90
      }
      Label {
        width: parent.width
        wrap: true
        alignment: Qt.AlignHCenter
        color: Theme.soft
        fontSize: 50
        text: dialog.isPageOpen
              ? "Continue in your browser. " + dialog.service + " will ask for your permission."
              : "Couldn't open your browser. Try again, or sign in with your email address."
      }
      Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap
        Button { caption: "CANCEL"; kind: Button.Secondary; onClicked: dialog.CancelButtonAction() }
        Button { caption: dialog.isPageOpen ? "OPEN AGAIN" : "TRY AGAIN"; onClicked: dialog.OpenPage() }
      }
    }
  }
}
