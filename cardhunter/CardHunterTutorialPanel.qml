pragma ComponentBehavior: Bound
import QtQuick
import Cardhunter
import Shell
import Ui

TutorialScreenScroll {
  id: view
  property bool isDesktop: false
  BackKey { onPressed: view.OnTutorialDestroy() }
  Dialog {
    title: "WELCOME TO THE HUNT"
    buttons: Button { caption: "LET'S GO"; isDefault: true; onClicked: view.OnTutorialDestroy() }

    component Tip: Item {
      property alias words: words.text
      width: parent.width
      height: Math.max(190, words.implicitHeight)
      Label {
        id: words
        x: 230
        width: parent.width - x
        wrap: true
        fontSize: 54
        anchors.verticalCenter: parent.verticalCenter
      }
    }
    Column {
      width: parent.width
      spacing: 44
      Tip {
        words: "Cards are hidden at courts and arenas around you. Get close to light them up."
        HiddenCard { isLit: false; width: 96; x: 4; y: 24; rotation: -8 }
        HiddenCard { width: 120; x: 62; anchors.verticalCenter: parent.verticalCenter; rotation: 6 }
      }
      Tip {
        words: "Tap one, then look around to find your card."
        Rectangle {
          width: 180; height: 180
          radius: 90
          anchors.verticalCenter: parent.verticalCenter
          color: "transparent"
          border { color: Theme.green; width: 9 }
          HiddenCard { width: 74; anchors.centerIn: parent }
        }
      }
      Tip {
        words: "Catch it when the ring turns green. Each try uses a cover."
        Cover { light: 1; width: 126; x: 27; anchors.verticalCenter: parent.verticalCenter }
      }
      Tip {
        visible: view.isDesktop
        words: "Use the arrow keys to walk. Drag to look around."
        Icon {
          name: "hand"
          width: 130; height: 130
          x: 25
          anchors.verticalCenter: parent.verticalCenter
          color: Theme.cyan
        }
      }
    }
  }
}
