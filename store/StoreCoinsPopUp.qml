import QtQuick
import Store
import Ui

StoreCoinsPopUp {
  id: view
  coins: list
  Dialog {
    title: view.titleText
    anchors.verticalCenterOffset: Theme.topBarHeight / 2
    isClosable: true
    onClosed: view.OnCloseButtonAction()
    Column {
      width: parent.width + 80
      x: -40
      spacing: 20
      Caption {
        width: parent.width
        visible: text !== "" && view.networkText === ""
        text: view.text
        wrap: true
        alignment: Qt.AlignHCenter
        fontSize: Theme.note
        color: Theme.glow
      }
      Label {
        width: parent.width
        visible: text !== ""
        text: view.networkText
        wrap: true
        alignment: Qt.AlignHCenter
        color: Theme.red
      }
      CoinsList {
        id: list
        width: parent.width
        height: Math.min(list.table.content.height || 2080, view.height - Theme.topBarHeight - 480)
      }
    }
  }
}
