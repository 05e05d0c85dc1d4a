pragma ComponentBehavior: Bound
import QtQuick
import Shell
import Ui

PopUpView {
  id: view
  Dialog {
    title: "ABOUT CARDS"
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 44
      bottomPadding: 64
      Repeater {
        model: [
          { sample: 0, name: "BASE", text: "The heart of every collection, with no limit on copies." },
          { sample: 1, name: "RARE", text: "Special designs. Harder to pull, and worth more in a trade." },
          { sample: 2, name: "LIMITED", text: "Serial-numbered: 7/250 is number 7 of only 250." },
          { sample: 3, marks: ["lock"], name: "VAULT", text: "Keeps your favorites out of trades, auctions and contests." },
          { sample: 4, marks: ["star-full"], name: "SHOWCASE", text: "Show off! These are the first cards others see on your profile." }
        ]
        Item {
          id: row
          required property var modelData
          width: parent?.width ?? 0
          height: card.height
          CardFace { id: card; width: 140; sample: row.modelData.sample; marks: row.modelData.marks ?? [] }
          Column {
            id: words
            anchors {
              left: card.right
              leftMargin: 44
              right: parent.right
              verticalCenter: parent.verticalCenter
            }
            Caption { text: row.modelData.name; width: parent.width }
            Label { text: row.modelData.text; width: parent.width; wrap: true; color: Theme.soft }
          }
        }
      }
    }
  }
}
