import QtQuick
import Shell
import Ui

InfoPanelPopup {
  id: view
  Dialog {
    title: "HOW TO PLAY"
    isClosable: true
    onClosed: view.OnCancelAction()
    ScrollView {
      id: scroll
      width: parent.width
      height: Math.min(1500, words.implicitHeight + 40)
      Label {
        id: words
        width: scroll.width - 50
        text: view.infoText
        wrap: true
        color: Theme.soft
        fontSize: 50
      }
    }
  }
}
