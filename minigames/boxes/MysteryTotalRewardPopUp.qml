import QtQuick
import Boxes
import Ui

MysteryTotalRewardPopUp {
  id: view
  rows: list
  Dialog {
    width: 1200
    title: "YOUR REWARDS SO FAR"
    isClosable: true
    onClosed: view.OnCancelAction()
    ScrollView {
      id: scroll
      width: parent.width
      height: Math.min(1200, list.height)
      Column { id: list; width: scroll.width }
    }
  }
}
