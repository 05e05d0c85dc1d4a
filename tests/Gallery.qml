import QtQuick
import Engine
import Ui

// Every part of which screens are made, on one page, to look at.
Backdrop {
  width: 1536
  height: 2731
  Column {
    x: Theme.margin
    y: Theme.margin
    spacing: Theme.gap
    width: parent.width - 2 * x
    Caption { text: "Opening night"; upperCase: true; fontSize: Theme.title }
    Label { text: "5 cards, one <color=#F99D30>rare</color> or <B>better</B>, and a very long line that ends in dots at the edge"; width: parent.width }
    Label { text: "5 cards, one <color=#F99D30>rare</color> or <size=70>BIG</size>, and a very long line that goes on below the first one"; wrap: true; width: parent.width }
    Row {
      spacing: Theme.gap
      Button { caption: "PROCEED"; objectName: "proceed" }
      Button { caption: "CANCEL"; kind: Button.Secondary }
      Button { caption: "SOLD OUT"; enabled: false }
    }
    Panel {
      width: 600; height: 400
      Stripes { anchors.fill: parent; radius: Theme.radius }
      Caption { anchors.centerIn: parent; text: "COURT KINGS"; width: 300; height: 60; bestFit: true }
    }
  }
}
