import QtQuick
import Collection
import Ui

// What completing a sub-collection earns, and how it stands.
Button {
  id: button
  required property CollectionGroupCell cell
  readonly property bool isDone: button.cell.reward === CollectionGroupCell.Claimed
  visible: button.cell.reward !== CollectionGroupCell.NoReward && !cell.isLocked
  width: 380
  height: 96
  kind: button.cell.reward === CollectionGroupCell.Claimable ? Button.Primary : Button.Quiet
  opacity: button.cell.reward === CollectionGroupCell.Expired ? 0.5 : 1
  caption: button.cell.reward === CollectionGroupCell.Claimable ? "CLAIM" : isDone ? "CLAIMED" : "REWARD"
  onClicked: cell.OnCollectionRewardClicked()
  Icon {
    visible: button.kind === Button.Quiet
    name: button.isDone ? "check" : button.cell.reward === CollectionGroupCell.Running ? "clock" : "gift"
    color: button.isDone ? Theme.green : Theme.gold
    width: 52; height: 52
    x: 30
    anchors.verticalCenter: parent.verticalCenter
  }
}
