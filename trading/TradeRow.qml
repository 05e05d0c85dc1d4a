pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Trading
import Ui

TradeMatchTradeCell {
  id: row
  mPlayerProfile: face
  mTradeType: kind
  mPlayerName: name
  mTradeTimer: time
  mCardsGive: gives
  mCardsWant: wants
  Panel { anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 12; bottomMargin: 12 } }
  Picture { id: face; x: 80; y: 40; width: 110; height: 110; fill: Picture.Crop; radius: 55 }
  Caption { id: name; x: 220; y: 36; width: 800 }
  Label { id: kind; x: 220; y: 108; color: Theme.dim }
  Caption { id: time; anchors { right: parent.right; rightMargin: 90 } y: 50; color: Theme.gold }
  Caption { x: 90; y: 170; text: row.isMine ? "YOU GIVE" : "OFFERS"; color: Theme.dim; fontSize: Theme.note }
  Caption { x: 790; y: 170; text: row.isMine ? "YOU GET" : "WANTS"; color: Theme.cyan; fontSize: Theme.note }
  TradeCards { id: gives; x: 90; y: 230; width: 640; height: 360 }
  TradeCards { id: wants; x: 790; y: 230; width: 640; height: 360 }
  Row {
    x: 90; y: 612
    spacing: 24
    Repeater {
      model: row.captions
      Button {
        required property int index
        required property string modelData
        height: 110
        caption: modelData
        onClicked: row.Run(index)
      }
    }
  }
}
