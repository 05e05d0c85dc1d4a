import QtQuick
import Store
import Ui

// A pop-up with a list of offers. Its height adapts to the list.
Dialog {
  id: popUp
  property alias cell: table.cell
  property alias emptyText: none.text
  readonly property alias table: table
  width: parent.width - 2 * Theme.gap
  isClosable: true
  Item {
    width: parent.width
    height: Math.min(popUp.parent.height - 400,
                     Math.max(700, table.content.height + 2 * table.anchors.margins))
    OfferTable { id: table }
    EmptyListLabel { id: none; visible: table.isEmpty }
  }
}
