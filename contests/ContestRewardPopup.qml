import QtQuick
import Contests
import Ui

ContestRewardPopup {
  id: view
  rows: rows
  Dialog {
    title: view.contestNameText
    isClosable: true
    onClosed: view.OnCancelAction()
    ScrollView {
      id: scroll
      x: -30
      width: parent.width + 60
      height: Math.min(1700, rows.height)
      Column { id: rows; width: scroll.width; spacing: 24 }
    }
  }
}
