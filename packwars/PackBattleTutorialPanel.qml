import QtQuick
import Packwars
import Shell
import Ui

TutorialScreenScroll {
  id: view
  Scrim {}
  BackKey { onPressed: view.OnPackBattleTutorialDestroy() }
  AlertFrame {
    anchors.centerIn: parent
    title: "WELCOME TO PACK WARS"
    BattleRules { width: parent.width }
    buttons: Button {
      objectName: "OkButton"
      caption: "OK"
      isDefault: true
      onClicked: view.OnPackBattleTutorialDestroy()
    }
  }
}
