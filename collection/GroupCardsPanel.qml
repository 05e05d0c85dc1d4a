import QtQuick
import Collection
import Ui

CardViewPanel {
  collectionNameText: collection
  groupNameText: group
  haveCards: have

  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Caption {
    id: group
    x: Theme.margin; y: 30
    width: parent.width - 2 * x
    height: 110
    bestFit: true
    fontSize: Theme.title
  }
  Label { id: collection; x: Theme.margin; y: 140; width: parent.width - 2 * x; color: Theme.dim }
  CardList {
    id: have
    anchors { fill: parent; topMargin: 230 }
    hint: "Search your cards"
    emptyText: "You have none of these cards yet."
  }
}
