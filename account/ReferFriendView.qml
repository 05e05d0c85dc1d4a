import QtQuick
import Account
import Ui

ReferFriendView {
  id: view
  Page {
    title: "REFER A FRIEND"
    CardFan { first: 5; pack.visible: true; anchors.horizontalCenter: parent.horizontalCenter }
    Caption {
      text: view.selfBonusText || "You receive coins as a referral bonus"
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      fontSize: 84
    }
    Label {
      text: view.minPurchaseText || "You'll get your reward after your friend's first purchase"
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      fontSize: 50
    }
    Button {
      caption: "INVITE A FRIEND"
      width: 1000; height: 150
      anchors.horizontalCenter: parent.horizontalCenter
      onClicked: view.OnInviteButtonAction()
    }
    Label {
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      color: Theme.dim
      fontSize: Theme.small
      text: view.termsText ||
            "YOUR FRIEND NEEDS TO INSTALL THE APP, SIGN UP AND ENTER THE REFERRAL CODE WHICH WAS SHARED BY YOU."
    }
  }
}
