import QtQuick
import Account
import Ui

PrivacyPolicyView {
  id: view
  Page {
    title: "PRIVACY POLICY"
    Text {
      visible: !view.isMissing
      width: parent.width
      text: view.page
      textFormat: Text.RichText
      wrapMode: Text.Wrap
      color: Theme.soft
      linkColor: Theme.gold
      font { family: Theme.textFont; pixelSize: 48 }
      onLinkActivated: link => view.OpenLink(link)
    }
    Label {
      visible: view.isMissing
      width: parent.width
      wrap: true
      color: Theme.dim
      text: "Couldn't load this page."
    }
    Button { visible: view.isMissing; caption: "RELOAD"; onClicked: view.Load() }
  }
}
