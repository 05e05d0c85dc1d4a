import QtQuick
import Collection
import Ui

ConsolidatedCardsView {
  id: view
  titleText: page.heading
  tableView: table
  warningTextObject: page.message

  CardFlipper {
    anchors.fill: parent
    Page {
      id: page
      hasBack: true
      message.text: "Copies in a vault or in other offers aren't shown."
      message.color: Theme.dim
      onBack: view.OnCancelAction()
      footer: Label {
        width: parent.width
        alignment: Qt.AlignHCenter
        text: "Swipe sideways to flip the cards"
        color: Theme.dim
      }
    }
    TableView {
      id: table
      anchors { fill: parent; topMargin: page.contentTop; bottomMargin: 130; leftMargin: 23; rightMargin: 23 }
      cell: "Prefabs/Album/SmallCardCell"
      fixedCol: 2
      cellWidth: 744
      cellHeight: 1020
      clip: true
    }
    EmptyState { visible: table.isEmpty; text: "No copies available right now." }
  }
}
