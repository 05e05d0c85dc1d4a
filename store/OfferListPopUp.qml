import QtQuick
import Offers
import Store
import Ui

// A pop-up with a list of offers. Its height adapts to the list.
Item {
  id: popUp
  property alias title: frame.title
  property alias cell: table.cell
  property alias emptyText: none.text
  readonly property alias table: table
  signal closed
  anchors.fill: parent
  Scrim { onTapped: popUp.closed() }
  AlertFrame {
    id: frame
    anchors.centerIn: parent
    width: parent.width - 2 * Theme.gap
    isClosable: true
    onClosed: popUp.closed()
    Item {
      width: parent.width
      height: Math.min(popUp.height - 400, Math.max(700, table.content.height + 2 * table.anchors.margins))
      OfferTable { id: table }
      EmptyListLabel { id: none; visible: table.isEmpty }
    }
  }
}
