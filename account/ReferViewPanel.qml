import QtQuick
import Account
import Ui

ReferFriendView {
  id: view
  selfBonusText: bonus
  minPurchaseText: minimum
  termsText: terms
  Page {
    title: "REFER A FRIEND"
    CardFan { first: 5; pack.visible: true; anchors.horizontalCenter: parent.horizontalCenter }
    Caption {
      id: bonus
      text: "You receive coins as a referral bonus"
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      fontSize: 84
    }
    Label {
      id: minimum
      text: "You'll get your reward after your friend's first purchase"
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
      id: terms
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      color: Theme.dim
      fontSize: Theme.small
      text: "YOUR FRIEND NEEDS TO INSTALL THE APP, SIGN UP AND ENTER THE REFERRAL CODE WHICH WAS SHARED BY YOU."
    }
  }
}
