import QtQuick
import Contests
import Ui

ContestGamesPopup {
  id: view
  table: table
  Dialog {
    title: view.contestName
    isClosable: true
    onClosed: view.OnCancelAction()
    TableView {
      id: table
      x: -30
      width: parent.width + 60
      height: Math.min(1700, view.count * 230)
      cell: "Prefabs/Contest/ContestGameCell"
      cellHeight: 230
    }
  }
}
