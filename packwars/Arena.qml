pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Celebration
import Packwars
import Shell
import Ui

RunningViewPanel {
  id: view
  userCard: myCard.face
  oppoenentCard: opponentCard.face
  userCards: [hand1, hand2, hand3, hand4, hand5]
  opponentCards: [opponent1, opponent2, opponent3, opponent4, opponent5]
  playerProfileImage: myPicture
  opponentProfileImage: opponentPicture
  tutorial: spotlight
  cardsContent: hand
  cardParameterCells: cells
  confirmLockButton: confirm

  readonly property color blue: "#2f9bff"
  readonly property color red: "#ff3f58"
  readonly property bool isMyTurn: roundState === RunningViewPanel.MyTurn
  readonly property bool isTurn: roundState < RunningViewPanel.BothPlayed
  readonly property bool isDecided: roundState === RunningViewPanel.Decided
  // true while the user picks a card and two of its stats
  readonly property bool isChoosing: isMyTurn && isLeading
  readonly property bool isTableEmpty: isTurn ? !hasCard && !hasOpponentCard : myCard.isGone
  // Dims the rest of the screen while the totals of the deciding round are counted up.
  readonly property bool isDimmed: isDecider && isDecided && !isWinnerShown
  readonly property real total: sum(userScores)
  readonly property real opponentTotal: sum(opponentScores)
  function sum(scores: list<int>): int { return scores.reduce((all, one) => all + one, 0); }

  // ---- Opening animation: the countdown moves from the center to its final position, and the cards are
  // dealt
  property real opening: 1
  function openingProgress(from: real, to: real): real {
    const progress = Math.max(0, Math.min(1, (opening - from) / (to - from)));
    return 1 - Math.pow(1 - progress, 3);
  }
  onDealt: dealing.restart()
  NumberAnimation { id: dealing; target: view; property: "opening"; from: 0; to: 1; duration: 1100 }

  // ---- The two cards on the table
  readonly property real tableY: 1331 + stage.slack  // y coordinate of the cards' centers
  onTableYChanged: if (isTurn) moveToTable(1)  // repositions the cards after the window's height has changed
  // Moves both cards to their positions on the table. Reads `roundState` and `isLeading` directly, because
  // bindings such as `isChoosing` may not be updated yet.
  function moveToTable(duration: int) {
    const normal = { x: 404, y: tableY, size: 560, angle: 0 };
    const large = { x: 400, y: 1222 + stage.slack, size: 680, angle: 0 };  // while the user picks its stats
    const isLarge = roundState === RunningViewPanel.MyTurn && isLeading;
    myCard.moveOnTable(isLarge ? large : normal, duration, Easing.OutCubic);
    opponentCard.moveOnTable(normal, duration, Easing.OutCubic);
  }
  onCardPlayed: (isMine, from) => {
    const card = isMine ? myCard : opponentCard;
    const start = from.mapToItem(stage, from.width / 2, from.height / 2);
    card.placeAt({ x: start.x, y: start.y, size: from.width, angle: isMine ? -6 : 6 });
    card.isGone = false;
    moveToTable(380);
  }
  // `roundState` shares its change signal with other properties. This copy only emits its own signal when the
  // value has actually changed.
  readonly property int currentState: roundState
  onCurrentStateChanged: {
    if (roundState === RunningViewPanel.Decided) return resultAnimation.restart();
    resultAnimation.stop();
    counted = 0;
    isComparing = isWinnerShown = false;
    moveToTable(380);
    // The text about whose turn it is comes from that side's cards.
    turnSlide.from = roundState === RunningViewPanel.MyTurn ? 130 : -130;
    turnSlide.restart();
  }

  // ---- The result of a round
  onVisibleChanged: if (!visible) resultAnimation.stop()  // a hidden animation would keep playing sounds
  property real counted: 0  // current value of the animation that counts up both totals
  property bool isComparing: false  // the cards are being compared, but the winner isn't shown yet
  property bool isWinnerShown: false
  // Returns "won", "lost" or "tied", from the point of view of the user or the opponent.
  function resultOf(isMine: bool): string {
    if (status === 0) return "tied";
    return (status > 0) === isMine ? "won" : "lost";
  }
  function leanTogether(duration: int) {
    if (!isDecider) return;
    for (const card of [myCard, opponentCard])
      card.moveOnTable({ x: 440, y: tableY + 35, size: 590, angle: 2 }, duration, Easing.InOutQuad);
  }
  // The winner's card hits the other one. After a tie, both cards move.
  function collide() {
    isComparing = false;
    const hit = status === 0 ? { x: 500, y: tableY, size: 560, angle: 4 }
                             : { x: 700, y: tableY + 35, size: 600, angle: 6 };
    if (status >= 0) myCard.moveOnTable(hit, 130, Easing.InQuad);
    if (status <= 0) opponentCard.moveOnTable(hit, 130, Easing.InQuad);
  }
  function showWinner() {
    isWinnerShown = true;
    PlaySound(status > 0 ? "battlepack_win" : "battlepack_lose");
    flash.start();
    const y = tableY + 52;
    const poses = {
      won: { x: 440, y, size: 600, angle: -5 },
      lost: { x: 290, y, size: 440, angle: -15 },
      tied: { x: 380, y, size: 540, angle: -15 }
    };
    for (const card of [myCard, opponentCard])
      card.moveOnTable(poses[resultOf(card.isMine)], 320, Easing.OutBack);
  }
  // Moves both cards to the winner's side, arranged as in BattlePlace. After a tie, each side gets its own
  // card back.
  function moveToWinner() {
    PlaySound("player_cards_spread");
    // Positions and sizes are fractions of the slot's size.
    const poses = {
      won: { x: 0.41, y: 0.506, size: 0.84, angle: -5 },
      lost: { x: 0.59, y: 0.406, size: 0.84, angle: 8 },
      tied: { x: 0.5, y: 0.5, size: 1, angle: 0 }
    };
    for (const card of [myCard, opponentCard]) {
      const result = resultOf(card.isMine), pose = poses[result];
      const place = PlaceOfRound(result === "lost" ? !card.isMine : card.isMine);
      const center = place.mapToItem(stage, place.width * pose.x, place.height * pose.y);
      const target = { x: center.x, y: center.y, size: place.width * pose.size, angle: pose.angle };
      card.flyTo(target, 380, Easing.InCubic);
    }
  }
  function finishRound() {
    myCard.isGone = opponentCard.isGone = true;
    UpdateCardValue(true);
    PlaySound("confirm_selected_card");
    if (status !== 0) (PlaceOfRound(status > 0) as BattlePlace).bounce();
  }
  SequentialAnimation {
    id: resultAnimation
    readonly property int highestTotal: Math.max(view.total, view.opponentTotal)
    readonly property int lowestTotal: Math.min(view.total, view.opponentTotal)
    // Both totals first count up to this number at the same speed, so that the user can't guess the winner
    // yet.
    readonly property int pauseAt: Math.max(0, Math.floor((lowestTotal - 1) / 100) * 100)
    PauseAnimation { duration: 420 }
    ScriptAction {
      script: {
        view.isComparing = true;
        view.PlaySound("battle_count");
        view.leanTogether(2200);
      }
    }
    NumberAnimation {
      target: view
      property: "counted"
      from: 0
      to: resultAnimation.pauseAt
      duration: 900
      easing.type: Easing.OutQuad
    }
    ScriptAction { script: view.PlaySound("battle_heartbeat") }
    PauseAnimation { duration: view.isDecider ? 950 : 450 }
    NumberAnimation {
      target: view
      property: "counted"
      to: resultAnimation.highestTotal
      duration: view.isDecider ? 550 : 350
    }
    ScriptAction { script: view.collide() }
    PauseAnimation { duration: 130 }
    ScriptAction { script: view.showWinner() }
    PauseAnimation { duration: 1150 }
    ScriptAction { script: view.moveToWinner() }
    PauseAnimation { duration: 380 }
    ScriptAction { script: view.finishRound() }
  }

  // The background. Of its two sides, the one whose turn it is, or that has won the round, is brighter.
  Rectangle { anchors.fill: parent; color: "#04060c" }
  BattleBackground {
    visible: opponentBackground.opacity < 1
    anchors.fill: parent
    line: stage.scale * 364; tilt: 5; opponentLight: 0.35
    opacity: view.isDimmed ? 0.45 : 1
    Behavior on opacity { NumberAnimation { duration: 400 } }
  }
  BattleBackground {
    id: opponentBackground
    anchors.fill: parent
    line: stage.scale * 364; tilt: 5; myLight: 0.3
    opacity: view.roundState === RunningViewPanel.OpponentsTurn ||
             view.isWinnerShown && view.status < 0 ? 1 : 0
    visible: opacity > 0
    // fades in and out when the turn changes, but appears instantly when the opponent wins a round
    Behavior on opacity { enabled: !view.isWinnerShown; NumberAnimation { duration: 300 } }
  }

  BattleStage {
    id: stage

    // Makes an item drop into place.
    component DropIn: NumberAnimation { property: "scale"; to: 1; duration: 200; easing.type: Easing.InQuad }

    Translate { id: turnOffset }
    NumberAnimation {
      id: turnSlide
      target: turnOffset
      property: "y"
      to: 0
      duration: 1000
      easing.type: Easing.OutCubic
    }

    // Items of this type are always visible, but transparent until needed, because painting them for the
    // first time takes longer than a frame.
    component Halo: Rays {
      property bool isLit
      y: view.tableY - height / 2
      width: 1800; height: width
      opacity: isLit ? 1 : 0
    }
    Halo {
      x: 440 - width / 2
      color: "#8c6fc0ff"
      isLit: view.isWinnerShown && view.status > 0 && !myCard.isGone
    }
    Halo {
      x: 1096 - width / 2
      color: "#8cff6b7d"
      isLit: view.isWinnerShown && view.status <= 0 && !myCard.isGone
    }

    // The opponent
    Item {
      transform: Translate { y: -320 * (1 - view.openingProgress(0, 0.5)) }
      opacity: view.isDimmed ? 0.15 : 1
      Behavior on opacity { NumberAnimation { duration: 400 } }
      Rectangle { x: 46; y: 40; width: 176; height: width; radius: width / 2; color: view.red }
      UserPicture { id: opponentPicture; x: 54; y: 48; width: 160; height: width }
      Caption {
        text: view.opponentName
        x: 266; y: 84
        width: 396; height: 100
        bestFit: true
        fontSize: 92
        color: Theme.soft
      }
      Row {
        x: 700; y: 34; spacing: 22
        BattlePlace { id: opponent1; isMine: false; width: 140 }
        BattlePlace { id: opponent2; isMine: false; width: 140 }
        BattlePlace { id: opponent3; isMine: false; width: 140 }
        BattlePlace { id: opponent4; isMine: false; width: 140 }
        BattlePlace { id: opponent5; isMine: false; width: 140 }
      }
    }

    // The user's picture, dimmed during the opponent's turn, in a ring that shows the time remaining
    UserPicture {
      id: myPicture
      visible: view.isTurn
      opacity: view.isMyTurn ? 1 : 0.45
      x: 78; y: 474 + stage.slack
      width: 190; height: width
    }
    TimeRing {
      id: ring
      readonly property real arrival: view.openingProgress(0, 0.45)
      // 0 during the user's turn, 1 during the opponent's. Doesn't change between two rounds, because whoever
      // plays last in a round plays first in the next one.
      property real side: view.roundState === RunningViewPanel.MyTurn ||
                          view.roundState > RunningViewPanel.OpponentsTurn && !view.isLeading ? 0 : 1
      Behavior on side {
        enabled: !dealing.running
        NumberAnimation { duration: 1000; easing.type: Easing.InOutCubic }
      }
      function interpolate(start: real, end: real): real { return start * (1 - arrival) + end * arrival; }
      visible: view.isTurn
      width: 246; height: width
      x: interpolate(768, 173 - 39 * side) - width / 2
      y: interpolate(stage.height / 2, 569 + stage.slack - (441 + stage.slack) * side) - height / 2
      scale: interpolate(2.2, 1 - 0.14 * side)
      remaining: view.turnLeft / view.turnTime
    }
    Caption {
      id: info
      transform: [turnOffset]
      visible: view.isTurn
      opacity: view.openingProgress(0.4, 0.7)
      x: 336; y: 424 + stage.slack
      width: view.isMyTurn ? 700 : 860; height: view.isMyTurn && view.hasCard ? 180 : 240
      alignment: Qt.AlignVCenter
      wrap: true; bestFit: true
      fontSize: view.isMyTurn && view.hasCard ? 170 : 130
      text: view.infoText
    }
    Caption {
      visible: view.isMyTurn
      transform: [turnOffset]
      opacity: info.opacity
      x: info.x; y: info.y + info.height
      width: info.width; height: 80
      bestFit: true
      fontSize: 72
      color: Theme.soft
      text: view.userName
    }
    Caption {
      id: seconds
      visible: view.isTurn
      text: Math.ceil(view.turnLeft)
      fontSize: 300
      anchors { right: parent.right; rightMargin: 66 }
      y: 418 + stage.slack
      color: ring.tone
      opacity: view.isMyTurn ? view.openingProgress(0.4, 0.7) : 0.4
    }

    // The score, shown while there are no cards on the table
    Rays {
      visible: score.visible && view.isDecider
      opacity: 0.35
      x: 768 - width / 2; y: view.tableY - 60 - height / 2
      width: 1800; height: width
      colors: [view.blue, view.red]
    }
    Row {
      id: score
      visible: view.isTableEmpty
      opacity: (view.isDecider || view.isWinnerShown ? 1 : 0.5) * view.openingProgress(0.5, 0.8)
      anchors.horizontalCenter: parent.horizontalCenter
      y: view.tableY - height / 2 - 60
      spacing: 60
      onVisibleChanged: {
        if (!visible) return;
        stamp.restart();
        if (view.isDecider) view.PlaySound("battle_heartbeat");
      }
      DropIn { id: stamp; target: score; from: 1.5 }
      component ScoreText: Caption { fontSize: view.isDecider ? 640 : 420 }
      ScoreText { text: view.won + (view.isWinnerShown && view.status > 0 ? 1 : 0); color: view.blue }
      ScoreText { text: ":" }
      ScoreText { text: view.lost + (view.isWinnerShown && view.status < 0 ? 1 : 0); color: view.red }
    }

    Caption {
      visible: score.visible && view.isDecider && view.isTurn
      opacity: score.opacity
      anchors { horizontalCenter: parent.horizontalCenter; top: score.bottom; topMargin: -60 }
      text: "THIS ROUND WINS IT"
      fontSize: 110
    }

    RoundTotal {
      visible: view.hasCard && !view.isChoosing && !myCard.isGone
      x: 84; y: 674 + stage.slack
      parameters: view.parameters; scores: view.userScores
      total: view.total
      share: view.isDecided ? Math.min(1, view.counted / Math.max(1, total)) : 1
      isAhead: view.isWinnerShown && view.status > 0; isBehind: view.isWinnerShown && view.status < 0
    }
    RoundTotal {
      visible: view.hasOpponentCard && !opponentCard.isGone
      x: 812; y: 674 + stage.slack
      tone: "#ff9aa6"
      parameters: view.parameters; scores: view.opponentScores
      total: view.opponentTotal
      isKnown: view.isDecided
      share: view.isDecided ? Math.min(1, view.counted / Math.max(1, total)) : 1
      isAhead: view.isWinnerShown && view.status < 0; isBehind: view.isWinnerShown && view.status > 0
    }
    Caption {
      id: verdict
      visible: view.isWinnerShown
      x: 60; y: 440 + stage.slack; width: 1416; height: 200
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 196
      text: view.roundStatusText
      color: view.status > 0 ? Theme.green : view.status < 0 ? Theme.red : Theme.cyan
      onVisibleChanged: if (visible) landing.restart()
      DropIn {
        id: landing
        target: verdict
        from: Math.max(1.08, Math.min(1.35, 1536 / verdict.implicitWidth))
      }
    }

    StatPicker {
      id: cells
      visible: view.isChoosing && view.hasCard
      x: 790; y: 746 + stage.slack
      values: view.values
      isSelected: view.isSelected
      onPicked: index => view.ParameterSelected(index)
    }
    CountingNumber {
      visible: cells.visible
      x: 790; y: 1540 + stage.slack
      width: 686
      alignment: Qt.AlignHCenter
      value: view.total
      words: view.parameters.length === 2 ? "TOTAL : %1" : ""
      lasting: 350
      fontSize: 134
    }

    // An empty card slot on the table
    component Slot: Rectangle {
      property color tone
      y: view.tableY - height / 2
      width: 560; height: 784; radius: 44
      color: Qt.alpha(tone, 0.08)
      border { color: Qt.alpha(tone, 0.5); width: 6 }
    }
    Slot {
      x: 124; tone: view.blue
      visible: view.isTurn && !view.hasCard && view.hasOpponentCard
      Caption {
        anchors.centerIn: parent
        alignment: Qt.AlignCenter
        fontSize: 120
        text: view.parameters[0] + "\n+\n" + view.parameters[1]
      }
    }
    Slot {
      id: opponentSlot
      x: 852; tone: view.red
      visible: view.isTurn && !view.isChoosing && view.hasCard && !view.hasOpponentCard
      SequentialAnimation on opacity {
        running: opponentSlot.visible
        loops: Animation.Infinite
        NumberAnimation { to: 0.4; duration: 700; easing.type: Easing.InOutSine }
        NumberAnimation { to: 1; duration: 700; easing.type: Easing.InOutSine }
      }
    }

    TableCard {
      id: opponentCard
      isMine: false
      isShown: view.hasOpponentCard
      isBeaten: view.isWinnerShown && view.status > 0
      z: view.status < 0 ? 2 : 1
    }
    TableCard {
      id: myCard
      isShown: view.hasCard
      isBeaten: view.isWinnerShown && view.status < 0
      z: view.status < 0 ? 1 : 2
    }

    Rectangle {
      id: versus
      visible: view.isComparing
      z: 3
      x: 768 - width / 2; y: view.tableY - height / 2
      width: 250; height: width; radius: width / 2
      color: "#e0060b18"
      onVisibleChanged: if (visible) meeting.restart()
      DropIn { id: meeting; target: versus; from: 2.2 }
      VsIcon { anchors.centerIn: parent; fontSize: 270 }
    }

    CollisionFlash { id: flash; z: 3; x: 768 - width / 2; y: view.tableY - height / 2 }

    Button {
      id: confirm
      visible: view.isMyTurn && view.hasCard
      x: 60; y: 1730 + stage.slack
      width: 1416; height: 138
      fontSize: 80
      caption: "CONFIRM"
      enabled: view.canConfirm
      sound: ""
      onClicked: view.OnCardConfirmed()
    }

    Row {
      id: hand
      x: 46; y: stage.height - 445; spacing: 31
      opacity: view.isDimmed ? 0.15 : 1
      Behavior on opacity { NumberAnimation { duration: 400 } }
      component Place: BattlePlace {
        id: place
        required property int number
        objectName: "hand " + number
        isHighlighted: view.isMyTurn && !view.hasCard
        isDimmed: !isHighlighted && view.isTurn
        transform: Translate {
          y: 620 * (1 - view.openingProgress(0.3 + 0.08 * place.number, 0.6 + 0.08 * place.number))
        }
        onClicked: view.OnClick(place)
      }
      Place { id: hand1; number: 1 }
      Place { id: hand2; number: 2 }
      Place { id: hand3; number: 3 }
      Place { id: hand4; number: 4 }
      Place { id: hand5; number: 5 }
    }
  }
  Confetti { anchors.fill: parent; visible: view.isDecider && view.isWinnerShown && view.status > 0 }
  Spotlight { id: spotlight; opacity: view.openingProgress(0.98, 1) }
}
