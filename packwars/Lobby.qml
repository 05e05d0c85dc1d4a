import QtQuick
import Packwars
import Ui

LobbyUI {
  id: view
  userImage: me
  opponentImage: other
  packs: [myPack.picture, hisPack.picture]

  BattleHall { anchors.fill: parent; line: height / 2; tilt: 21; hisLight: view.hasOpponent ? 1 : 0.3 }
  Item {
    id: stage
    width: 1536
    height: parent.height / scale
    scale: Math.min(1, parent.height / 2330)
    transformOrigin: Item.Top
    anchors.horizontalCenter: parent.horizontalCenter

    Item {
      visible: view.hasOpponent
      PackFace { id: hisPack; width: 450; x: 436; y: 70; rotation: -14; title: view.packName }
      Rectangle { x: 886; y: 52; width: 568; height: width; radius: width / 2; color: "#ff3f58" }
      UserPicture { id: other; x: 900; y: 66; width: 540; height: width }
      Caption { text: "YOUR OPPONENT IS"; fontSize: 70; color: "#ffb3bd"; x: 60; width: 1400; alignment: Qt.AlignRight; y: 640 }
      Caption { text: view.opponentName; x: 466; width: 1000; height: 220; alignment: Qt.AlignRight; bestFit: true; fontSize: 210; y: 694 }
    }
    Caption { text: view.userName; x: 70; width: 1000; height: 220; bestFit: true; fontSize: 210; y: stage.height - 937 }
    PackFace { id: myPack; width: 420; x: 730; y: stage.height - 753; rotation: -14; title: view.packName }
    Rectangle { x: 82; y: stage.height - 721; width: 568; height: width; radius: width / 2; color: "#2f9bff" }
    UserPicture { id: me; x: 96; y: stage.height - 707; width: 540; height: width }

    TurnRing { anchors.centerIn: parent; width: 540; height: width; rest: view.hasOpponent ? 1 : view.timerText / view.waitTime }
    Caption { anchors.centerIn: parent; text: view.hasOpponent ? "VS" : view.timerText; fontSize: 480 }
    Caption {
      x: 60; width: 1416; alignment: Qt.AlignHCenter; y: stage.height - 110
      fontSize: 80
      text: view.hasOpponent ? "GET READY TO BATTLE. GOOD LUCK!" : "HANG TIGHT, WE ARE FINDING YOU AN OPPONENT"
    }
  }
}
