import QtQuick
import Celebration
import Shell
import Ui

TutorialScreenScroll {
  id: view
  BackKey { onPressed: view.OnContestTutorialDestroy() }
  Dialog {
    title: "WELCOME TO CONTESTS"
    Column {
      width: parent.width
      spacing: 50
      Item {
        width: 700; height: fan.height + 60
        anchors.horizontalCenter: parent.horizontalCenter
        CardFan { id: fan; y: 60; width: parent.width; first: 2 }
        Crown { width: 130; height: 104; anchors.horizontalCenter: parent.horizontalCenter }
      }
      IntroSteps {
        width: parent.width
        model: [
          { icon: "cards", name: "BUILD A TEAM", text: "Pick 4 to 9 of your cards. Watch the multiplier limit!" },
          { icon: "star", name: "PICK A CAPTAIN", text: "Captains score double." },
          { icon: "trophy", name: "FOLLOW THE GAMES", text: "When your players score, so do your cards. Top teams win coins and packs." }
        ]
      }
    }
    buttons: Button {
      objectName: "OkButton"
      caption: "OK"
      isDefault: true
      onClicked: view.OnContestTutorialDestroy()
    }
  }
}
