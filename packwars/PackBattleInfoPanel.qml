import QtQuick
import Packwars
import Shell
import Ui

PopUpView {
  id: view
  Dialog {
    title: "HOW BATTLES WORK"
    isClosable: true
    onClosed: view.OnCancelAction()
    BattleRules { width: parent.width }
  }
}
