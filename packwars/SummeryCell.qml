pragma ComponentBehavior: Bound
import QtQuick
import Packwars
import Ui

// A round in the battle summary. It shows both cards on the winner's side. After a tie, each side shows its
// own card.
BattleSummeryCardCell {
  id: cell
  required property int round  // zero-based
  property bool isMine: true
  property int delay
  cards: place
  objectName: "round " + (round + 1)
  sound: ""
  onClicked: OnTapAction()
  scale: isPressed ? 0.96 : 1
  opacity: 0
  SequentialAnimation {
    running: true
    PauseAnimation { duration: cell.delay }
    ParallelAnimation {
      NumberAnimation { target: cell; property: "opacity"; to: 1; duration: 120 }
      NumberAnimation {
        target: sides
        property: "scale"
        from: 1.7
        to: 1
        duration: 260
        easing.type: Easing.OutBack
      }
    }
  }
  FlipSides {
    id: sides
    anchors.fill: parent
    isFlipped: cell.isFlipped
    front: [
      BattlePlace {
        id: place
        isMine: cell.isMine
        isMarked: !cell.isDrawn
        width: cell.width * 0.82
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top }
      },
      Chip {
        visible: cell.isDrawn
        text: "DRAW"
        tone: Theme.cyan
        height: cell.width * 0.24
        anchors { horizontalCenter: place.horizontalCenter; verticalCenter: place.bottom }
      }
    ]
    back: Panel {
      id: panel
      anchors.centerIn: parent
      width: Math.min(parent.width - 20, 440)
      height: Math.min(parent.height - 20, 560)
      color: "#e6101b38"
      border { color: cell.isMine ? "#2f9bff" : "#ff3f58"; width: 5 }
      Column {
        anchors.centerIn: parent
        width: parent.width * 0.88
        Repeater {
          model: [...cell.parameters, "total"]
          Item {
            required property string modelData
            required property int index
            readonly property real size: panel.width * (index === 2 ? 0.23 : 0.17)
            width: parent?.width ?? 0
            height: (panel.height - 60) / 3
            Caption {
              text: parent.modelData
              upperCase: true
              color: Theme.dim
              fontSize: Theme.note
              anchors.horizontalCenter: parent.horizontalCenter
            }
            Caption { text: cell.playerValues[parent.index]; color: "#7cc0ff"; fontSize: parent.size; y: 44 }
            Caption {
              text: cell.opponentValues[parent.index]
              color: "#ff9aa6"
              fontSize: parent.size
              y: 44
              anchors.right: parent.right
            }
          }
        }
      }
    }
  }
}
