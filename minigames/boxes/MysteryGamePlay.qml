pragma ComponentBehavior: Bound
import QtQuick
import Boxes
import Engine
import Celebration
import Ui

MysteryGamePlay {
  id: board
  boxes: [one, two, three, four]
  courtAnimator: court
  rewardBGAnim: banner
  jackPotAnimator: jackpotConfetti
  // The boxes are between the labels at the top and the counters at the bottom. They form two rows, and the
  // front row is larger.
  readonly property real boxesTop: 400
  readonly property real boxesBottom: height - 500
  readonly property real boxesHeight: boxesBottom - boxesTop
  readonly property real frontWidth: Math.min(560, boxesHeight * 0.52)
  // On tall screens, the boxes are farther from the bottom.
  readonly property real frontRowY: boxesBottom - Math.max(0, boxesHeight - 1350) * 0.35
  readonly property rect stage: Qt.rect(width / 2, frontRowY - 20, Math.min(660, boxesHeight * 0.62), 0)
  readonly property real spotlight: Math.max(one.spotlight, two.spotlight, three.spotlight, four.spotlight)
  readonly property real rayStrength: Math.max(one.rayStrength, two.rayStrength, three.rayStrength,
                                               four.rayStrength)
  readonly property bool isRed: isFoul || isAnimating && one.red + two.red + three.red + four.red > 0
  property real red: isRed ? 1 : 0
  Behavior on red { NumberAnimation { duration: 250 } }
  property color tone: ["#6a3fd0", "#d98a17", "#1f9d63"][look]
  Behavior on tone { ColorAnimation { duration: 700 } }

  component PlacedBox: MysteryBox {
    readonly property int column: (boxNumber - 1) % 2
    readonly property bool isFront: boxNumber > 2
    home: {
      const x = board.width / 2 + (column - 0.5) * board.frontWidth * (isFront ? 1.25 : 1.12);
      const y = isFront ? board.frontRowY : board.frontRowY - Math.min(board.boxesHeight * 0.5, 620);
      return Qt.rect(x, y, board.frontWidth * (isFront ? 1 : 0.86), 0);
    }
    stage: board.stage
    onRewardReady: {
      if (counter < 0) return;
      flight.kind = ["Coin", "Pack", "Covers", "VIP"][counter];
      flight.to = Qt.point(counters.x + counters.width * (counter + 0.3) / 4,
                           counters.y + counters.height / 2);
      flight.fly(Qt.point(x + width / 2, y + height - 700 * scale), counter ? 1 : 6);
    }
    // The three boxes that weren't picked line up at the top, without leaving a gap for the picked one.
    aside: {
      const place = boxNumber - (boxNumber > board.picked ? 2 : 1);
      const y = board.boxesTop + Math.max(board.boxesHeight * 0.24, board.frontRowY - board.boxesTop - 1150);
      return Qt.rect(board.width * (0.17 + 0.33 * place), y, Math.min(300, board.boxesHeight * 0.3), 0);
    }
  }

  MysteryBoxBackground {
    anchors.fill: parent
    tone: board.tone
    horizon: board.frontRowY - Math.min(board.boxesHeight * 0.65, 900)
  }
  Rectangle { anchors.fill: parent; color: "#4a0614"; opacity: 0.8 * board.red; visible: opacity > 0 }
  Rectangle {
    anchors.fill: parent
    color: Theme.abyss
    opacity: 0.6 * board.spotlight * (1 - board.rayStrength)
    visible: opacity > 0
  }
  Floodlight {
    anchors.horizontalCenter: parent.horizontalCenter
    width: 1100; height: board.boxesBottom
    opacity: board.spotlight * (1 - board.red)
    visible: opacity > 0
  }
  Rays {
    x: board.stage.x - width / 2
    y: board.stage.y - 400 - height / 2
    width: 2400
    height: width
    color: board.red ? Theme.red : Theme.glow
    opacity: board.rayStrength
    visible: opacity > 0
    scale: 0.6 + 0.4 * board.rayStrength
  }

  Rectangle {  // A flash at the start of a level: green if no box has a foul, red if a foul is possible.
    id: flash
    property color tint: Theme.red
    property real strength: 0
    anchors.fill: parent
    opacity: strength
    visible: opacity > 0
    gradient: Gradient {
      GradientStop { position: 0; color: flash.tint }
      GradientStop { position: 0.7; color: "transparent" }
    }
  }
  PointProgressBar {
    id: progressBar
    x: Theme.margin; y: 30
    width: parent.width - 2 * Theme.margin
    point: board.point
  }
  Caption {
    id: title
    anchors.horizontalCenter: parent.horizontalCenter
    y: 146
    text: "POINT " + board.point
    fontSize: 130
    visible: !board.isFoul
  }
  Caption {
    id: label
    anchors.horizontalCenter: parent.horizontalCenter
    y: 286
    text: board.currentYardRewardText
    color: text === "PICK A BOX" ? Theme.ink : [Theme.red, Theme.glow, Theme.green][board.look]
  }

  PlacedBox { id: one; boxNumber: 1 }
  PlacedBox { id: two; boxNumber: 2 }
  PlacedBox { id: three; boxNumber: 3 }
  PlacedBox { id: four; boxNumber: 4 }

  Stars {
    x: board.stage.x - width / 2
    y: board.stage.y - 1000
    width: 1300; height: 900
    visible: board.rayStrength > 0 && !board.red
    z: 11
  }

  Caption {
    id: rewardLabel
    anchors.horizontalCenter: parent.horizontalCenter
    y: board.height - 480
    width: parent.width - 2 * Theme.margin
    height: 120
    alignment: Qt.AlignCenter
    bestFit: true
    text: board.rewardText
    fontSize: 116
    color: board.red ? Theme.red : Theme.glow
    opacity: 0
    z: 12
  }
  BoxRewardFlight { id: flight; anchors.fill: parent; z: 13; bend: Qt.point(to.x, from.y) }
  Tappable {
    id: counters
    objectName: "rewards"
    sound: ""
    x: Theme.margin
    y: board.height - 350
    width: parent.width - 2 * x
    height: 160
    z: 12
    // hidden while the foul dialog is open, because its buttons are in the same position
    visible: !board.isFoul
    onClicked: board.RewardButtonAction()
    MysteryCounters {
      anchors.fill: parent
      totals: [board.totalCoins, board.totalPack, board.totalSleeves, board.totalVIP]
      border.color: board.isTapped ? Theme.glow : "#5a479c"
      scale: board.isTapped ? 1.04 : 1
      Behavior on scale { NumberAnimation { duration: 200; easing.type: Easing.OutBack } }
    }
  }
  Button {
    anchors.horizontalCenter: parent.horizontalCenter
    y: board.height - 160
    width: 700
    caption: "CLAIM"
    enabled: board.canClaim
    onClicked: board.OnClaimAction()
  }

  component Zoom: NumberAnimation { property: "scale"; to: 1 }
  Clips {
    id: court
    Clip {
      name: "Launch"
      ParallelAnimation {
        NumberAnimation {
          target: progressBar
          property: "x"
          from: board.width
          to: Theme.margin
          duration: 900
          easing.type: Easing.OutCubic
        }
        Zoom { target: title; from: 0; duration: 700; easing.type: Easing.OutBack }
      }
    }
    Clip {
      name: "Safe"
      ParallelAnimation {
        PropertyAction { target: flash; property: "tint"; value: Theme.green }
        NumberAnimation {
          target: flash
          property: "strength"
          from: 0.5
          to: 0
          duration: 1800
          easing.type: Easing.InOutSine
        }
        Zoom { target: label; from: 0.7; duration: 900; easing.type: Easing.OutQuad }
      }
    }
    Clip {
      name: "FumblePossible"
      ParallelAnimation {  // the screen flashes red twice, like a heartbeat
        PropertyAction { target: flash; property: "tint"; value: Theme.red }
        SequentialAnimation {
          loops: 2
          NumberAnimation { target: flash; property: "strength"; to: 0.35; duration: 90 }
          NumberAnimation { target: flash; property: "strength"; to: 0; duration: 260 }
        }
        Zoom { target: label; from: 1.6; duration: 260; easing.type: Easing.OutBack }
      }
    }
    Clip {
      name: "Jackpot"
      ParallelAnimation {
        Zoom { target: title; from: 2; duration: 500; easing.type: Easing.OutBounce }
        Zoom { target: label; from: 2.4; duration: 700; easing.type: Easing.OutBounce }
      }
    }
  }
  Clips {
    id: banner
    Clip {
      name: "Show"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: rewardLabel; property: "opacity"; from: 0; to: 1; duration: 150 }
          Zoom { target: rewardLabel; from: 1.5; duration: 300; easing.type: Easing.OutBack }
        }
        PauseAnimation { duration: 900 }
        NumberAnimation { target: rewardLabel; property: "opacity"; to: 0; duration: 300 }
      }
    }
  }
  Clips {
    id: jackpotConfetti
    Clip {
      name: "Congratulations"
      SequentialAnimation {
        ScriptAction { script: leftPaper.burst() }
        PauseAnimation { duration: 250 }
        ScriptAction { script: rightPaper.burst() }
        PauseAnimation { duration: 250 }
        ScriptAction { script: middlePaper.burst() }
      }
    }
  }
  component Paper: Confetti { anchors.fill: parent; z: 13; visible: time < seconds; time: seconds }
  Paper { id: leftPaper; from: Qt.point(250, board.boxesTop) }
  Paper { id: rightPaper; from: Qt.point(board.width - 250, board.boxesTop) }
  Paper { id: middlePaper; from: Qt.point(board.width / 2, board.boxesTop + 300); count: 90; force: 1.4 }
}
