import QtQuick
import Home
import Ui

AllAchievementTierPopup {
  id: view
  layers: rows
  Dialog {
    title: "ALL BADGES"
    isClosable: true
    onClosed: view.OnCancelAction()
    ScrollView {
      id: scroll
      width: parent.width
      height: Math.min(view.height - 500, rows.height)
      // leaves room for the scroll bar
      Column { id: rows; width: scroll.width - (height > scroll.height ? 50 : 0) }
    }
  }
}
