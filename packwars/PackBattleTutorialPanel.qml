import QtQuick
import Packwars
import Shell
import Ui

TutorialScreenScroll {
  id: view
  BackKey { onPressed: view.OnPackBattleTutorialDestroy() }
  Dialog {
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
