import QtQuick
import Collection
import Ui

CollectionsRewardPopup {
  id: view
  mRewardsScroll: rows
  Scrim { onTapped: view.OnCancelAction() }
  AlertFrame {
    anchors.centerIn: parent
    title: "REWARDS"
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
