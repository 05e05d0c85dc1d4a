pragma ComponentBehavior: Bound
import QtQuick
import Trading
import Ui

TradeSheet {
  id: row
  readonly property bool hasButtonArea: buttonCaptions.length > 0 || outcome !== ""
  implicitHeight: hasButtonArea ? 970 : 840
  headerEndMargin: canChat ? 132 : 36
  topMargin: 13
  // a trade sent to several users has a row for each of them; these rows are closer together
  bottomMargin: isLast ? 13 : -7
  bottomPadding: hasButtonArea ? 148 : 26

  component Action: Button {
    required property int position
    readonly property int others: row.buttonCaptions.length - 1
    visible: position <= others
    width: (1372 - 22 * others) / (others + 1.45) * (position ? 1 : 1.45)
    height: 112
    fontSize: 70
    caption: row.buttonCaptions[position] ?? ""
    kind: row.buttonWeights[position] ?? Button.Quiet
    onClicked: row.Run(position)
  }
  Row {
    x: 82; y: parent.height - 148
    spacing: 22
    Action { position: 0 }
    Action { position: 1 }
    Action { position: 2 }
  }
  Caption {
    x: 82; y: parent.height - 148
    height: 112
    width: parent.width - 2 * x
    alignment: Qt.AlignCenter
    text: row.outcome
    color: Theme.red
  }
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
