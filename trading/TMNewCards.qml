import QtQuick
import Trading
import Ui

TMNewCards {
  id: view
  content: cards
  Scrim { color: Theme.abyss; opacity: 1 }
  NewCards { id: cards; anchors.fill: parent; bottomPadding: 320 }
  Button {
    caption: "DONE"
    width: 700
    height: 156
    fontSize: 88
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 120 }
    isDefault: true
    visible: opacity > 0
    opacity: cards.hasLanded ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: 250 } }
    onClicked: view.OnCancelAction()
  }
}
