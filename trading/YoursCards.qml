import QtQuick
import Trading
import Ui

TMNewCards {
  id: view
  content: cards
  Page {
    id: page
    title: cards.count > 1 ? "YOUR NEW CARDS" : "YOUR NEW CARD"
    heading.color: Theme.glow
    footer: Button { caption: "DONE"; anchors.horizontalCenter: parent.horizontalCenter; isDefault: true; onClicked: view.OnCancelAction() }
  }
  TradeCards { id: cards; isCentred: true; anchors { fill: parent; topMargin: page.contentTop; bottomMargin: 250; leftMargin: Theme.margin; rightMargin: Theme.margin } }
}
