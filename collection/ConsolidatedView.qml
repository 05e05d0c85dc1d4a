import QtQuick
import Collection
import Ui

ConsolidatedCardsView {
  id: view
  titleText: page.heading
  tableView: table
  warningTextObject: page.message
  noDataObject: none

  Page {
    id: page
    hasBack: true
    message.text: "Copies in your vault and in other offers are left out."
    message.color: Theme.dim
    onBack: view.OnCancelAction()
  }
  TableView {
    id: table
    anchors { fill: parent; topMargin: page.contentTop; leftMargin: 23; rightMargin: 23 }
    cell: "Prefabs/Album/SmallCardCell"
    fixedCol: 3
    cellWidth: 496
    cellHeight: 690
    clip: true
  }
  PointHandler {
    property point start
    onActiveChanged: if (active) start = point.position; else view.Turn(start, point.position)
  }
  EmptyNote { id: none; visible: false; text: "None of your copies is free." }
}
