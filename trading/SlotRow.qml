pragma ComponentBehavior: Bound
import QtQuick
import Trading
import Ui

// The slots for the selected cards of one side of an offer. Tapping a card deselects it.
Row {
  id: row
  required property CardsTableView side
  property real slotWidth: 148
  spacing: 14
  Repeater {
    model: row.side.selected.limit
    TradeMatchCardCell {
      id: slot
      required property int index
      objectName: "slot " + (index + 1)
      cards: row.side.selected
      slotIndex: index
      face: face
      width: row.slotWidth
      height: 1.4 * width
      Rectangle {
        anchors.fill: parent
        radius: 0.08 * width
        color: Theme.night
        border { color: Theme.line; width: 4 }
        Icon {
          anchors.centerIn: parent
          width: 0.4 * parent.width; height: width
          name: "plus"
          color: Theme.line
        }
      }
      CardFace {
        id: face
        visible: slot.isTaken
        width: parent.width
        sound: "trade_card_deSelect"
        onClicked: row.side.Deselect(slot.index)
      }
      Icon {
        visible: slot.isRestricted
        width: 50; height: 50
        anchors { right: parent.right; top: parent.top; margins: -8 }
        name: "lock"
        color: Theme.gold
      }
    }
  }
}
