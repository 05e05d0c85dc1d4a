import QtQuick
import Collection
import Trading
import Ui

// One side of an offer: slots for the selected cards, and below them a grid of cards to choose from.
CardsTableView {
  id: side
  property string hint: "Search cards"
  property string instructions  // shown instead of the slots until a card is selected
  property alias slotWidth: slots.slotWidth
  grid: grid
  slotRow: slots

  SlotRow {
    id: slots
    side: side
    opacity: instructionPanel.visible ? 0 : 1
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Panel {
    id: instructionPanel
    visible: side.instructions && !side.selected.count
    x: Theme.margin
    width: parent.width - 2 * x
    height: slots.height
    color: Theme.night
    Caption {
      anchors { fill: parent; margins: 30 }
      alignment: Qt.AlignCenter
      wrap: true
      bestFit: true
      text: side.instructions
      color: Theme.soft
    }
  }
  CardGrid {
    id: grid
    anchors.fill: parent
    contentTop: slots.height + 30
    hint: side.hint
    emptyText: side.emptyText
    // Also while there is a search text, which is applied once a collection is selected.
    Binding { target: grid.emptyNote; property: "text"; value: side.emptyText; when: side.needsFilter }
    Button {
      parent: grid.emptyNote
      visible: side.needsFilter
      anchors.horizontalCenter: parent.horizontalCenter
      caption: "CHOOSE A COLLECTION"
      onClicked: grid.ShowFilter()
    }
  }
}
