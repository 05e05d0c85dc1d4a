pragma ComponentBehavior: Bound
import QtQuick
import Cardhunter
import Celebration
import Ui

// Celebrates a caught card: the card slides into a cover, light and confetti burst out, and the number of
// covers drops by one. Then the card and its cover move up to make room for the card's details. Finally, they
// leave the screen to join the user's other cards.
Item {
  id: celebration
  property alias card: card
  property bool isHard: false  // true: an insert in a hard cover; false: a base card in a sleeve
  property bool areCoversKnown: true
  property int coversBefore
  property int covers
  property point from  // center of the floating card when it was caught; `fromWidth` is its width
  property real fromWidth: 540
  property bool isMovedUp: false
  property bool isLeaving: false

  readonly property real unit: Math.min(1, height / 2377)
  readonly property color tone: isHard ? "#ffb347" : "#4be39a"
  readonly property color lightTone: isHard ? "#fff0c8" : "#d8ffee"

  // how much the background is dimmed; this value and the next four are animated from 0 to 1
  property real backgroundDimming
  property real coverRise  // how far the cover has risen into view
  property real cardApproach  // how far the card has moved toward the opening of the cover
  property real cardInsertion  // how far the card has slid into the cover
  property real burstProgress
  function releaseConfetti() {
    confetti.burst();
    coverCount.value = covers;
  }
  readonly property real centerY: height * 0.51
  readonly property real freeHeight: height - 1080 * unit  // height available above the card's details
  component Progress: NumberAnimation { target: celebration; from: 0; to: 1 }
  SequentialAnimation {
    running: celebration.visible
    ParallelAnimation {
      Progress { property: "backgroundDimming"; duration: 350 }
      Progress { property: "coverRise"; duration: 450; easing.type: Easing.OutCubic }
      Progress { property: "cardApproach"; duration: 450; easing.type: Easing.InOutQuad }
    }
    ParallelAnimation {
      Progress { property: "cardInsertion"; duration: 420; easing { type: Easing.OutBack; overshoot: 0.6 } }
      SequentialAnimation {
        PauseAnimation { duration: 120 }
        ScriptAction { script: celebration.releaseConfetti() }
        Progress { property: "burstProgress"; duration: 700; easing.type: Easing.OutCubic }
      }
    }
  }

  Rays {
    x: celebration.width / 2 - width / 2; y: cardInCover.y + cardInCover.openingY - height / 2
    width: 3000; height: width
    scale: 0.3 + 0.7 * celebration.burstProgress
    opacity: celebration.burstProgress * (celebration.isLeaving ? 0 : celebration.isMovedUp ? 0.4 : 1)
    Behavior on opacity { enabled: celebration.isMovedUp; NumberAnimation { duration: 400 } }
    color: celebration.tone
    colors: celebration.isHard ? ["white", "#ffe673", "#ff9d30", "#ffd27a"]
                               : [celebration.lightTone, "#6ff2bd", "#35d07f"]
  }
  Confetti {
    id: confetti
    anchors.fill: parent
    from: Qt.point(width / 2, cardInCover.y + cardInCover.openingY)
    force: 1.2
    count: celebration.isHard ? 90 : 60
    colors: celebration.isHard ? ["#ffe673", "white", "#ff9d30", "#e8788a"]
                               : ["#6ff2bd", "white", "#e8788a", "#35d07f", "#c065d8"]
    visible: celebration.burstProgress > 0
  }

  // The card and its cover, centered at x and y.
  Item {
    id: cardInCover
    readonly property real openingY: -581 * scale
    x: celebration.width / 2
    y: {
      if (celebration.isLeaving) return celebration.height + 500;
      if (celebration.isMovedUp) return celebration.freeHeight / 2;
      return celebration.centerY + (1 - celebration.coverRise) * celebration.height * 0.5;
    }
    scale: {
      if (celebration.isLeaving) return celebration.unit * 0.25;
      if (!celebration.isMovedUp) return celebration.unit;
      return celebration.unit * Math.min(1, (celebration.freeHeight / celebration.unit - 60) / 1162);
    }
    Behavior on y {
      enabled: celebration.isMovedUp
      NumberAnimation {
        duration: celebration.isLeaving ? 700 : 450
        easing.type: celebration.isLeaving ? Easing.InBack : Easing.InOutQuad
      }
    }
    Behavior on scale {
      enabled: celebration.isMovedUp
      NumberAnimation { duration: celebration.isLeaving ? 700 : 450; easing.type: Easing.InOutQuad }
    }

    CardFace {
      id: card
      readonly property real startScale: celebration.fromWidth / 720 / celebration.unit
      readonly property point startOffset: Qt.point((celebration.from.x - cardInCover.x) / celebration.unit,
                                                    (celebration.from.y - cardInCover.y) / celebration.unit)
      // y position of the card's center when the lower third of the card is in its protective cover
      readonly property real aboveOpening: -760
      enabled: false
      width: 720
      x: (1 - celebration.cardApproach) * startOffset.x - 360
      y: {
        const approach = celebration.cardApproach;
        const center = approach < 1 ? (1 - approach) * startOffset.y + approach * aboveOpening
                                    : aboveOpening * (1 - celebration.cardInsertion);
        return center - 504;
      }
      scale: startScale + (1 - startScale) * celebration.cardApproach
    }
    Cover {
      isHard: celebration.isHard
      light: 1 - 0.5 * celebration.burstProgress
      tint: 1 - 0.75 * celebration.burstProgress
      width: 830; height: 1162
      x: -415; y: -581
    }
    Glow {
      x: -700; y: -751
      width: 1400; height: 340
      color: celebration.lightTone
      opacity: Math.sin(Math.PI * Math.min(1, celebration.burstProgress * 1.2))
    }
  }

  Stars {
    anchors.centerIn: cardInCover
    visible: celebration.isHard && celebration.burstProgress > 0 && !celebration.isLeaving
    width: 1250 * celebration.unit
    height: 1450 * celebration.unit
    count: 16
    size: 130
  }
  Caption {
    text: "CAPTURED"
    color: celebration.isHard ? Theme.glow : Theme.ink
    fontSize: 290 * celebration.unit
    anchors.horizontalCenter: parent.horizontalCenter
    y: 30 * celebration.unit
    scale: 1.6 - 0.6 * celebration.burstProgress
    opacity: celebration.isMovedUp ? 0 : celebration.burstProgress
    Behavior on opacity { enabled: celebration.isMovedUp; NumberAnimation { duration: 200 } }
  }
  Rectangle {
    anchors.horizontalCenter: parent.horizontalCenter
    y: celebration.height - height - 70 * celebration.unit
    width: counter.width + 120; height: 150; radius: 75
    color: "#d00b1020"
    border { color: celebration.tone; width: 5 }
    opacity: celebration.isMovedUp ? 0 : celebration.coverRise
    Behavior on opacity { enabled: celebration.isMovedUp; NumberAnimation { duration: 200 } }
    Row {
      id: counter
      anchors.centerIn: parent
      spacing: 36
      RollingNumber {
        id: coverCount
        isKnown: celebration.areCoversKnown
        value: celebration.coversBefore
        fontSize: 120
        anchors.verticalCenter: parent.verticalCenter
      }
      Caption {
        text: (celebration.isHard ? "HARD COVER" : "SLEEVE") + (coverCount.value === 1 ? "" : "S")
        fontSize: 76
        anchors.verticalCenter: parent.verticalCenter
      }
    }
  }
}
