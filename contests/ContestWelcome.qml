import QtQuick
import Navigation
import Ui

TutorialScreenScroll {
  id: view
  Scrim {}
  BackKey { onPressed: view.OnContestTutorialDestroy() }
  AlertFrame {
    anchors.centerIn: parent
    title: "WELCOME TO THE CONTESTS"
    Label { width: parent.width; wrap: true; text: "Make a team of your cards, name its captain, and follow its points while the games are on." }
    buttons: Button { objectName: "OkButton"; caption: "OK"; isDefault: true; onClicked: view.OnContestTutorialDestroy() }
  }
}
