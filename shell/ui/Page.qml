import QtQuick
import Ui

// The layout of a full-screen page: a title, a message line, and a column of content that scrolls if it
// doesn't fit. The footer always stays visible.
//   Page { title: "PROMO CODE"; InputField { … } footer: Button { … } }
// Set hasBack if the page covers the top bar's back arrow.
Item {
  id: page
  property alias title: heading.text
  property alias heading: heading
  property alias message: message  // its space stays reserved while it's hidden
  property bool hasBack: false
  // Top edge of the content area, for pages that place their own list there instead of using the column.
  readonly property real contentTop: 250
  property alias footer: foot.data
  property alias spacing: column.spacing
  default property alias content: column.data
  signal back
  anchors.fill: parent

  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  IconButton { visible: page.hasBack; icon: "back"; x: 14; y: 40; onClicked: page.back() }
  Caption {
    id: heading
    x: page.hasBack ? 150 : Theme.margin
    y: 44
    width: page.width - x - Theme.margin
    height: 130
    bestFit: true
    fontSize: Theme.title
    color: Theme.head
  }
  Label {
    id: message
    visible: false
    x: Theme.margin; y: 178
    width: page.width - 2 * x; height: 60
    bestFit: true
    color: Theme.red
  }
  ScrollView {
    anchors {
      fill: parent
      topMargin: page.contentTop
      bottomMargin: foot.height > 0 ? foot.height + 2 * Theme.gap : 0
    }
    clip: true
    Column {
      id: column
      x: Theme.margin
      width: page.width - 2 * x
      spacing: Theme.gap
      bottomPadding: 80
    }
  }
  Item {
    id: foot
    anchors {
      left: parent.left
      right: parent.right
      bottom: parent.bottom
      margins: Theme.gap
      leftMargin: Theme.margin
      rightMargin: Theme.margin
    }
    height: childrenRect.height
  }
}
