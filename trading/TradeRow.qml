pragma ComponentBehavior: Bound
import QtQuick
import Trading
import Ui

TradeSheet {
  id: row
  readonly property bool hasFoot: captions.length > 0 || outcome !== ""
  implicitHeight: hasFoot ? 970 : 840
  headerEndMargin: canChat ? 132 : 36
  above: 13
  below: isLast ? 13 : -7  // rows of the same trade are closer together
  foot: hasFoot ? 148 : 26

  component Action: Button {
    required property int place
    readonly property int others: row.captions.length - 1
    visible: place <= others
    width: (1372 - 22 * others) / (others + 1.45) * (place ? 1 : 1.45)
    height: 112
    fontSize: 70
    caption: row.captions[place] ?? ""
    kind: row.weights[place] ?? Button.Quiet
    onClicked: row.Run(place)
  }
  Row {
    x: 82; y: parent.height - 148
    spacing: 22
    Action { place: 0 }
    Action { place: 1 }
    Action { place: 2 }
  }
  Caption { x: 82; y: parent.height - 148; height: 112; width: parent.width - 2 * x; alignment: Qt.AlignCenter; text: row.outcome; color: Theme.red }
  IconButton {
    id: chat
    visible: row.canChat
    objectName: "chat"
    icon: "chat"
    iconSize: 76
    anchors { right: parent.right; rightMargin: 54 }
    y: 34
    onClicked: row.OnClickedChat()
    Rectangle { visible: row.hasMessage; x: 82; y: 20; width: 30; height: 30; radius: 15; color: Theme.red }
  }
}
