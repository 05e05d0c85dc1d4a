import QtQuick
import Packwars
import Shell
import Ui

PopUpView {
  id: view
  Scrim { onTapped: view.OnCancelAction() }
  AlertFrame {
    anchors.centerIn: parent
    title: "HOW BATTLES WORK"
    isClosable: true
    onClosed: view.OnCancelAction()
    BattleRules { width: parent.width }
  }
}
