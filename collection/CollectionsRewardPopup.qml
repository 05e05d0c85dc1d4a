import Collection
import Ui

CollectionsRewardPopup {
  id: view
  Scrim { onTapped: view.OnCancelAction() }
  AlertFrame {
    anchors.centerIn: parent
    title: "REWARDS"
    buttons: Button { isDefault: true; caption: "OKAY"; onClicked: view.OnCancelAction() }
  }
}
