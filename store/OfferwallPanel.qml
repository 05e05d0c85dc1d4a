pragma ComponentBehavior: Bound
import QtQuick
import Store
import Ui

OfferwallView {
  id: view
  claimButton: claim
  Page {
    title: "FREE COINS"
    message { visible: true; text: "Earn coins here, then claim them."; color: Theme.dim }
    footer: Button { id: claim; width: parent.width; caption: "CLAIM"; onClicked: view.ClaimOfferwallCoins() }
    Repeater {
      model: [
        { icon: "gift", caption: "OFFERS", note: "Finish one, and its coins are yours", button: "SEE OFFERS", show: () => view.ShowBanner() },
        { icon: "play", caption: "VIDEOS", note: "A few seconds for a few coins", button: "WATCH A VIDEO", show: () => view.ShowVideo() }
      ]
      Panel {
        id: way
        required property var modelData
        width: parent?.width ?? 0
        height: 400
        Icon { id: sign; x: 60; name: way.modelData.icon; color: Theme.glow; width: 180; height: 180; anchors.verticalCenter: parent.verticalCenter }
        Column {
          anchors { left: sign.right; leftMargin: 60; right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter }
          spacing: 16
          Caption { text: way.modelData.caption; fontSize: 84 }
          Label { width: parent.width; text: way.modelData.note; color: Theme.dim }
          Button { kind: Button.Secondary; width: 560; caption: way.modelData.button; onClicked: way.modelData.show() }
        }
      }
    }
  }
}
