import QtQuick
import Collection
import Ui

CollectionsRewardPopup {
  id: view
  mRewardsScroll: rows
  Dialog {
    title: "REWARDS"
    onClosed: view.OnCancelAction()
    ScrollView {
      id: scroll
      width: parent.width
      height: Math.min(1100, rows.height)
      // leaves room for the scroll bar
      Column { id: rows; width: scroll.width - (height > scroll.height ? 50 : 0) }
    }
    buttons: Button { caption: "OKAY"; kind: Button.Secondary; onClicked: view.OnCancelAction() }
  }
}
