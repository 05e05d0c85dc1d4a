pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Feast
import Packwars
import Ui

// All is laid out for a stage of this width; a low window makes it smaller.
RunningViewPanel {
  id: view
  userCard: mine
  oppoenentCard: his
  userCards: [hand1, hand2, hand3, hand4, hand5]
  opponentCards: [his1, his2, his3, his4, his5]
  playerProfileImage: myFace
  opponentProfileImage: hisFace
  tutorial: lesson
  cardsContent: hand
  cardParameterCells: cells
  confirmLockButton: confirm

  readonly property bool isMyTurn: moment === RunningViewPanel.MyTurn
  readonly property bool isChoosing: isMyTurn && isLeading  // the values stand beside his card
  readonly property bool isDecided: moment === RunningViewPanel.Decided

  // ---- The two cards
  readonly property real tableY: 746 + 476
  function settle(lasting: int) {
    // Read from the battle itself: what is bound to it may follow later.
    if (moment === RunningViewPanel.MyTurn && isLeading) mine.fly(400, tableY, 680, 0, lasting, Easing.OutCubic);
    else mine.fly(404, stage.height - 1046, 560, 0, lasting, Easing.OutCubic);
    his.fly(1132, stage.height - 1046, 560, 0, lasting, Easing.OutCubic);
  }
  onPlaced: (isMine, from) => {
    const card = isMine ? mine : his, start = from.mapToItem(stage, from.width / 2, from.height / 2);
    card.put(start.x, start.y, from.width, 0);
    settle(380);
  }
  onMomentChanged: {
    if (moment === RunningViewPanel.Decided) return show.restart();
    show.complete();
    count = 0;
    settle(380);
  }

  // ---- The end of a round
  property real count       // how far both sums have been counted
  property bool isTold: false  // who has won
  SequentialAnimation {
    id: show
    readonly property int rest: Math.floor((Math.min(view.total, view.opponentTotal) - 1) / 100) * 100
    PauseAnimation { duration: 450 }
    NumberAnimation { target: view; property: "count"; from: 0; to: show.rest; duration: 1100; easing.type: Easing.OutQuad }
    PauseAnimation { duration: view.isDecider ? 900 : 500 }
    NumberAnimation { target: view; property: "count"; to: Math.max(view.total, view.opponentTotal); duration: 450 }
    ScriptAction { script: view.isTold = true }
    PauseAnimation { duration: 1200 }
    ScriptAction { script: { view.isTold = false; view.UpdateCardValue(true); } }
  }

  BattleHall { anchors.fill: parent; line: stage.scale * 364; tilt: 5; hisLight: 0.4 }
  Item {
    id: stage
    width: 1536
    height: parent.height / scale
    scale: Math.min(1, parent.height / 2330)
    transformOrigin: Item.Top
    anchors.horizontalCenter: parent.horizontalCenter

    // His side
    Rectangle { x: 46; y: 40; width: 176; height: width; radius: width / 2; color: "#ff3f58" }
    UserPicture { id: hisFace; x: 54; y: 48; width: 160; height: width }
    Caption { text: view.opponentName; x: 246; y: 84; width: 430; height: 100; bestFit: true; fontSize: 92; color: Theme.soft }
    Row {
      x: 700; y: 34; spacing: 22
      BattlePlace { id: his1; isMine: false; width: 140 }
      BattlePlace { id: his2; isMine: false; width: 140 }
      BattlePlace { id: his3; isMine: false; width: 140 }
      BattlePlace { id: his4; isMine: false; width: 140 }
      BattlePlace { id: his5; isMine: false; width: 140 }
    }

    // Whose turn it is
    UserPicture { id: myFace; x: 78; y: 474; width: 190; height: width }
    TurnRing { id: ring; x: 50; y: 446; width: 246; height: width; rest: view.turnLeft / view.turnTime; visible: view.moment < RunningViewPanel.Met }
    Caption { x: 336; y: 446; width: 860; height: 246; wrap: true; bestFit: true; fontSize: 150; text: view.infoText; visible: ring.visible }
    Caption { text: Math.ceil(view.turnLeft); fontSize: 300; anchors { right: parent.right; rightMargin: 66 } y: 418; color: ring.tone; visible: ring.visible }
    Caption {
      visible: view.isTold
      x: 60; y: 440; width: 1416; height: 220
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 196
      text: view.roundStatusText
      color: view.status > 0 ? Theme.green : view.status < 0 ? Theme.red : Theme.cyan
    }

    // What is compared
    component Sum: Column {
      id: sum
      property int total
      property string words
      property color tone: "white"
      width: 640
      Caption { text: sum.total > 0 ? sum.total : ""; fontSize: 200; height: 200; color: sum.tone; anchors.horizontalCenter: parent.horizontalCenter }
      Caption { text: sum.words; fontSize: 60; color: sum.tone; anchors.horizontalCenter: parent.horizontalCenter }
    }
    Sum { visible: !view.isChoosing && view.hasCard; x: 84; y: 690; words: view.scores[0]; total: view.isDecided ? Math.min(view.count, view.total) : view.total }
    Sum { visible: view.hasOpponentCard; x: 812; y: 690; words: view.scores[1]; total: view.isDecided ? Math.min(view.count, view.opponentTotal) : 0; tone: "#ff8291" }

    Column {
      id: cells
      visible: view.isChoosing && view.hasCard
      x: 790; y: 746; spacing: 20
      Repeater {
        model: ["SPEED", "SKILL", "POWER", "HANDS", "STRENGTH"]
        Tappable {
          id: cell
          required property string modelData
          required property int index
          readonly property bool isOn: view.selected.includes(index)
          width: 686; height: 130
          sound: ""
          onClicked: view.ParameterSelected(index)
          Rectangle {
            anchors.fill: parent
            radius: 28
            color: cell.isOn ? "#2f9bff" : "#14244c"
            border { color: cell.isOn ? "white" : Theme.gold; width: cell.isOn ? 7 : 3 }
          }
          Caption { x: 36; text: cell.modelData; fontSize: 76; anchors.verticalCenter: parent.verticalCenter; color: cell.isOn ? "white" : Theme.soft }
          Caption { anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter } text: view.values[cell.index]; fontSize: 96; color: cell.isOn ? "white" : Theme.soft }
        }
      }
    }
    CountingNumber { visible: cells.visible; x: 790; y: 1540; width: 686; alignment: Qt.AlignHCenter; value: view.total; words: view.selected.length === 2 ? "TOTAL : %1" : ""; fontSize: 134 }

    TableCard { id: his; visible: view.hasOpponentCard }
    TableCard { id: mine; visible: view.hasCard }
    Button { id: confirm; visible: view.isMyTurn && view.hasCard; x: 60; y: stage.height - 647; width: 1416; height: 138; fontSize: 80; caption: "CONFIRM"; enabled: view.canConfirm; sound: ""; onClicked: view.OnCardConfirmed() }

    Row {
      id: hand
      x: 46; y: stage.height - 445; spacing: 31
      component Place: BattlePlace { isDimmed: view.hasCard; onClicked: view.OnClick(this) }
      Place { id: hand1; objectName: "hand 1" }
      Place { id: hand2; objectName: "hand 2" }
      Place { id: hand3; objectName: "hand 3" }
      Place { id: hand4; objectName: "hand 4" }
      Place { id: hand5; objectName: "hand 5" }
    }
  }
  Spotlight { id: lesson }
}
