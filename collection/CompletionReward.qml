import QtQuick
import Collection
import Ui

// Shows the state of a sub-collection's completion rewards. A tap opens the list of rewards.
Button {
  id: button
  required property CollectionGroupCell cell
  readonly property bool isDone: button.cell.reward === CollectionGroupCell.Claimed
  visible: button.cell.reward !== CollectionGroupCell.NoReward
  width: 380
  height: 96
  kind: button.cell.reward === CollectionGroupCell.Claimable ? Button.Primary : Button.Quiet
  opacity: button.cell.reward === CollectionGroupCell.Expired ? 0.5 : 1
  caption: button.cell.reward === CollectionGroupCell.Claimable ? "CLAIM" : isDone ? "CLAIMED" : "REWARD"
  onClicked: cell.OnCollectionRewardClicked()
  Icon {
    visible: button.kind === Button.Quiet || button.cell.isExpiring
    name: button.isDone ? "check" : button.cell.isExpiring ? "clock" : "gift"
    color: button.isDone ? Theme.green : button.kind === Button.Quiet ? Theme.gold : button.ink
    width: 52; height: 52
    x: 30
    anchors.verticalCenter: parent.verticalCenter
  }
}
