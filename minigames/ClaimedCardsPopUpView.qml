import QtQuick
import Minigames
import Ui

ClaimedCardsPopUpView {
  id: view
  tableView: table
  Dialog {
    title: view.rewardValueText
    isClosable: true
    closesOnOutsideTap: false
    onClosed: view.OnCancelAction()
    TableView {
      id: table
      width: parent.width
      height: Math.min(view.height - 700, 570 * Math.ceil(view.count / 3))
      clip: true
      cell: "Prefabs/Album/SmallCardCell"
      cellWidth: Math.floor(width / 3)
      cellHeight: 570
      fixedCol: 3
    }
    buttons: Button { caption: "DONE"; onClicked: view.OnCancelAction() }
  }
}
