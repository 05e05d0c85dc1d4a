import QtQuick
import Ui
import Purchase

// Simulates the app store's payment dialog. Looks like a system dialog, not like a part of the game.
PaymentSheet {
  id: sheet
  anchors.fill: parent
  z: 1000

  Rectangle {
    anchors.fill: parent
    color: "#b3000000"
    MouseArea { anchors.fill: parent }
  }
  Rectangle {
    id: card
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: -radius }
    height: content.height + 220
    radius: 70
    color: "#f4f6fb"

    Column {
      id: content
      x: 90
      y: 80
      width: parent.width - 180
      spacing: 44
      Text {
        text: "App store"
        font { family: Theme.textFont; pixelSize: 44 }
        color: "#5a6377"
      }
      Item {
        width: parent.width
        height: Math.max(name.height, price.height)
        Text {
          id: name
          width: parent.width - price.width - 60
          text: sheet.productName
          font { family: Theme.textFont; pixelSize: 64; bold: true }
          color: "#10141f"
          wrapMode: Text.Wrap
        }
        Text {
          id: price
          anchors.right: parent.right
          text: sheet.price
          font { family: Theme.textFont; pixelSize: 64 }
          color: "#10141f"
        }
      }
      Text {
        width: parent.width
        text: "This is a demo store. You won't be charged."
        font { family: Theme.textFont; pixelSize: 40 }
        color: "#5a6377"
        wrapMode: Text.Wrap
      }
      Button { width: parent.width; caption: "PAY " + sheet.price; onClicked: sheet.Choose(PaymentSheet.Pay) }
      Row {
        width: parent.width
        spacing: 40
        Button {
          width: (parent.width - 40) / 2
          kind: Button.Secondary
          caption: "CANCEL PAYMENT"
          onClicked: sheet.Choose(PaymentSheet.Cancel)
        }
        Button {
          width: (parent.width - 40) / 2
          kind: Button.Secondary
          caption: "CARD DECLINED"
          onClicked: sheet.Choose(PaymentSheet.Decline)
        }
      }
    }
  }
}
