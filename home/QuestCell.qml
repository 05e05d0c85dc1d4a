import QtQuick
import Engine
import Home
import Ui

QuestCell {
  id: cell
  readonly property bool isRunning: state === QuestCell.Running
  readonly property bool isClaimable: state === QuestCell.Completed
  icon: icon
  Panel {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 12; bottomMargin: 12 }
    color: cell.isClaimable ? Theme.raised : Theme.court
    border { color: cell.isClaimable ? Theme.gold : Theme.line; width: cell.isClaimable ? 6 : 3 }

    ButtonBase {
      id: head
      objectName: "info"
      width: parent.width
      height: 204
      opacity: isPressed ? 0.6 : cell.isRunning || cell.isClaimable ? 1 : 0.5
      onClicked: cell.ShowInfoPopUp()
      Picture { id: icon; x: 36; y: 32; width: 144; height: 144 }
      Column {
        anchors { left: icon.right; leftMargin: 40; right: more.left; rightMargin: 30; verticalCenter: icon.verticalCenter }
        spacing: 6
        Caption { width: parent.width; text: cell.titleText }
        Label { width: parent.width; text: cell.descriptionText; color: Theme.soft; fontSize: Theme.small }
      }
      Icon { id: more; name: "info"; color: Theme.dim; width: 64; height: 64; anchors { right: parent.right; rightMargin: 40; verticalCenter: icon.verticalCenter } }
    }

    Item {
      id: foot
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 32 }
      height: 108
      Button { visible: cell.isClaimable; anchors.fill: parent; caption: "CLAIM"; onClicked: cell.ClaimButtonAction() }
      Row {
        visible: cell.state === QuestCell.Claimed
        anchors.centerIn: parent
        spacing: 20
        Icon { name: "check"; color: Theme.green; width: 64; height: 64; anchors.verticalCenter: parent.verticalCenter }
        Caption { text: "CLAIMED"; color: Theme.green; fontSize: Theme.action }
      }
      Caption { id: count; visible: side.visible; text: cell.countText; color: cell.isRunning ? Theme.ink : Theme.dim; anchors.verticalCenter: parent.verticalCenter }
      ProgressBar {
        visible: side.visible
        anchors { left: count.right; leftMargin: 30; right: side.left; rightMargin: 36; verticalCenter: parent.verticalCenter }
        height: 44
        value: cell.progress
        opacity: cell.isRunning ? 1 : 0.5
      }
      Row {
        id: side
        visible: !cell.isClaimable && cell.state !== QuestCell.Claimed
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        height: parent.height
        spacing: 36
        Row {
          anchors.verticalCenter: parent.verticalCenter
          spacing: 14
          Icon { name: "clock"; color: cell.isRunning ? Theme.gold : Theme.red; width: 48; height: 48; anchors.verticalCenter: parent.verticalCenter }
          Caption { text: cell.isRunning ? cell.timerText : "EXPIRED"; color: cell.isRunning ? Theme.ink : Theme.red; fontSize: Theme.note }
        }
        Button { visible: cell.isGoButtonActive; caption: "GO"; kind: Button.Secondary; width: 240; height: parent.height; onClicked: cell.TapAction() }
      }
    }
  }
}
