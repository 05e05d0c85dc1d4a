pragma ComponentBehavior: Bound
import QtQuick
import Feast
import Shell
import Ui

TutorialScreenScroll {
  id: view
  Scrim {}
  BackKey { onPressed: view.OnContestTutorialDestroy() }
  AlertFrame {
    anchors.centerIn: parent
    title: "WELCOME TO THE CONTESTS"
    Column {
      width: parent.width
      spacing: 50
      Item {
        width: 700; height: fan.height + 60
        anchors.horizontalCenter: parent.horizontalCenter
        CardFan { id: fan; y: 60; width: parent.width; first: 2 }
        Crown { width: 130; height: 104; anchors.horizontalCenter: parent.horizontalCenter }
      }
      Repeater {
        model: [
          { icon: "cards", name: "MAKE A TEAM", text: "Four to nine of your cards, within the contest's multiplier." },
          { icon: "star", name: "NAME ITS CAPTAIN", text: "He scores twice." },
          { icon: "trophy", name: "FOLLOW THE GAMES", text: "Your cards score while their players do. The best teams win coins and packs." }
        ]
        Item {
          id: step
          required property var modelData
          width: parent?.width ?? 0
          height: words.height
          Icon { name: step.modelData.icon; color: Theme.gold; width: 100; height: 100; anchors.verticalCenter: parent.verticalCenter }
          Column {
            id: words
            x: 150
            width: parent.width - x
            Caption { text: step.modelData.name; width: parent.width }
            Label { text: step.modelData.text; width: parent.width; wrap: true; color: Theme.soft }
          }
        }
      }
    }
    buttons: Button { objectName: "OkButton"; caption: "OK"; isDefault: true; onClicked: view.OnContestTutorialDestroy() }
  }
}
