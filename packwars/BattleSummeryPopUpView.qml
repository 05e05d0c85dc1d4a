pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Packwars
import Ui

// The rounds appear one by one, in the order in which they were played, followed by the result.
BattleSummeryPopUpView {
  id: view
  readonly property bool hasBothSides: won.length > 0 && lost.length > 0
  readonly property int interval: 240  // delay between two rounds, in milliseconds
  property real resultProgress: 0
  onChanged: resultAnimation.restart()
  SequentialAnimation {
    id: resultAnimation
    PauseAnimation { duration: 400 + 6 * view.interval }
    ScriptAction { script: view.PlayOutcomeSound() }
    NumberAnimation {
      target: view
      property: "resultProgress"
      from: 0
      to: 1
      duration: view.outcome < 0 ? 700 : 260
      easing.type: view.outcome < 0 ? Easing.OutBounce : Easing.InQuad
    }
    ScriptAction { script: if (view.outcome > 0) confetti.burst() }
    NumberAnimation {
      target: flash
      property: "opacity"
      from: view.outcome > 0 ? 1 : 0
      to: 0
      duration: 700
      easing.type: Easing.OutCubic
    }
  }

  // The rounds that one side has won or tied. The cards are smaller if that side has lost the battle.
  component Side: Item {
    id: side
    property var rounds: []
    property bool isMine: true
    property string text
    readonly property int rowCount: Math.ceil(rounds.length / stage.columns)
    readonly property int columns: Math.ceil(rounds.length / Math.max(1, rowCount))
    readonly property bool hasLost: isMine ? view.outcome < 0 : view.outcome > 0
    readonly property real cell: stage.cell * (view.hasBothSides && hasLost ? 0.8 : 1)
    visible: rowCount > 0
    width: 1416; height: stage.headingHeight + rowCount * cell * stage.ratio
    Row {
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: 24
      Caption { text: side.text; fontSize: 110; color: side.isMine ? "#7cc0ff" : "#ff9aa6" }
      Caption { text: side.isMine ? "WON" : "LOST"; fontSize: 110 }
    }
    Repeater {
      model: side.rounds
      SummeryCell {
        id: cell
        required property int modelData
        required property int index
        readonly property int row: Math.floor(index / side.columns)
        readonly property int cellsInRow: Math.min(side.columns, side.rounds.length - row * side.columns)
        round: modelData
        isMine: side.isMine
        delay: 400 + view.interval * round
        width: side.cell; height: width * stage.ratio
        x: side.width / 2 + (index % side.columns - cellsInRow / 2) * width
        y: stage.headingHeight + row * height
        Component.onCompleted: view.LoadCell(cell, round, isMine)
      }
    }
  }

  BattleBackground {
    anchors.fill: parent
    tilt: 5
    line: view.hasBothSides ? stage.scale * (sides.y + wonSide.y - 50) : view.won.length ? -600 : height + 600
    opponentLight: view.outcome > 0 ? 1 - 0.7 * view.resultProgress : 1
    myLight: view.outcome < 0 ? 1 - 0.7 * view.resultProgress : 1
  }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  BattleStage {
    id: stage
    readonly property real titleHeight: 530
    readonly property real availableHeight: height - titleHeight - 330
    readonly property real headingHeight: 150
    readonly property real ratio: 1.46
    // Lays out each side's rounds in a single row or in rows of three, whichever allows larger cards.
    readonly property int sideCount: view.hasBothSides ? 2 : 1
    readonly property real cardsHeight: availableHeight -
                                        (sideCount * headingHeight + (sideCount - 1) * sides.spacing)
    readonly property int maxRounds: Math.max(3, view.won.length, view.lost.length)
    readonly property int rowsOfThree: Math.ceil(view.won.length / 3) + Math.ceil(view.lost.length / 3)
    readonly property real sizeInOneRow: Math.min(width / maxRounds - 40, cardsHeight / ratio / sideCount)
    readonly property real sizeInRowsOfThree: Math.min(472, cardsHeight / ratio / rowsOfThree)
    readonly property int columns: sizeInOneRow >= sizeInRowsOfThree ? maxRounds : 3
    readonly property real cell: Math.max(sizeInOneRow, sizeInRowsOfThree)

    Rays {
      visible: view.outcome > 0
      x: 768 - width / 2; y: 330 - height / 2
      width: 2600; height: width
      color: "#6fc0ff"
      opacity: 0.6 * view.resultProgress
    }
    Glow { id: flash; opacity: 0; x: 768 - width / 2; y: 330 - height / 2; width: 2400; height: width }
    Caption {
      y: 70
      width: parent.width
      alignment: Qt.AlignHCenter
      text: view.titleText.split(" - ")[0]
      color: Theme.soft
      fontSize: 90
    }
    Caption {
      x: 60; width: 1416; height: 390
      y: 140 - (view.outcome < 0 ? 500 * (1 - view.resultProgress) : 0)
      scale: view.outcome < 0 ? 1 : 3 - 2 * view.resultProgress
      visible: view.resultProgress > 0
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 340
      text: view.titleText.split(" - ")[1]
      color: view.outcome > 0 ? Theme.green : view.outcome < 0 ? Theme.red : Theme.cyan
    }
    Column {
      id: sides
      x: 60; y: stage.titleHeight + (stage.availableHeight - height) / 2
      spacing: 100
      Side { isMine: false; rounds: view.lost; text: view.lostRoundsText }
      Side { id: wonSide; rounds: view.won; text: view.wonRoundsText }
    }

    Label {
      anchors { horizontalCenter: parent.horizontalCenter; bottom: buttons.top; bottomMargin: 30 }
      text: "Tap a round to see how it went."
      color: Theme.dim
      fontSize: Theme.text
    }
    Row {
      id: buttons
      anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 90 }
      spacing: Theme.gap
      Button {
        caption: "CLOSE"
        kind: view.canPlayAgain ? Button.Secondary : Button.Primary
        width: 600
        onClicked: view.OnCloseButton()
      }
      Button {
        visible: view.canPlayAgain
        caption: "BATTLE AGAIN"
        width: 776
        isDefault: true
        onClicked: view.OnBattleAgainButtonAction()
      }
    }
    Confetti {
      id: confetti
      anchors.fill: parent
      visible: view.outcome > 0 && view.resultProgress === 1
      from: Qt.point(768, 300)
      count: 90
      colors: [Theme.green, "#2f9bff", "white"]
    }
  }
}
