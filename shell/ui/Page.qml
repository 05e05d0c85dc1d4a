import QtQuick
import Ui

// What fills a screen: its title, a line for messages, and below them what is read or filled in. It scrolls where the
// window is low; what stands in the footer stays in reach.
//   Page { title: "PROMO CODE"; InputField { … } footer: Button { … } }
// Over the bars, where no arrow shows the way back, it has its own.
Item {
  id: page
  property alias title: heading.text
  property alias heading: heading
  property alias message: message  // it has its place even while it is silent
  property bool hasBack: false
  readonly property real contentTop: 250  // for a list that stands in place of the column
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
    anchors { fill: parent; topMargin: page.contentTop; bottomMargin: foot.height > 0 ? foot.height + 2 * Theme.gap : 0 }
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
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.gap; leftMargin: Theme.margin; rightMargin: Theme.margin }
    height: childrenRect.height
  }
}
