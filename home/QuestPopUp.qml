import QtQuick
import Engine
import Home
import Ui

QuestPopUp {
  id: view
  icon: icon
  rewardContent: rewards
  Dialog {
    title: view.titleText
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 36
      Picture { id: icon; width: 220; height: 220; anchors.horizontalCenter: parent.horizontalCenter }
      Caption { width: parent.width; text: view.descriptionText; wrap: true; alignment: Qt.AlignHCenter }
      Label {
        width: parent.width
        text: view.detailDescriptionText
        wrap: true
        alignment: Qt.AlignHCenter
        color: Theme.dim
        fontSize: Theme.small
      }
      Column { id: rewards; width: parent.width }
    }
  }
}
