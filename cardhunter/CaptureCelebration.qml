import QtQuick
import Cardhunter
import Celebration
import Ui

// The celebration of a caught card: the card slides into a cover, light and confetti burst out, and the
// number of covers drops by one. Then card and cover move up to make room for the card's details, and finally
// they leave the screen to join the user's other cards.
Item {
  id: feast
  property alias card: card
  property bool isHard: false  // true: an insert in a hard cover; false: a base card in a sleeve
  property bool areCoversKnown: true
  property int coversBefore
  property int covers
  property point from  // position and width of the floating card when it was caught
  property real fromWidth: 540
  property bool isMovedUp: false
  property bool isGoing: false

  readonly property real unit: Math.min(1, height / 2377)
  readonly property color tone: isHard ? "#ffb347" : "#4be39a"
  readonly property color pale: isHard ? "#fff0c8" : "#d8ffee"

  property real dusk  // darkens the background; like the next four values, it goes from 0 to 1
  property real raised  // lifts the cover into view
  property real pulled  // moves the card to the opening of the cover
  property real dropped  // slides the card into the cover
  property real burst
  function flash() {
    paper.burst();
    count.value = covers;
  }
  readonly property real center: height * 0.51
  readonly property real room: height - 1080 * unit  // height available above the card's details
  SequentialAnimation {
    running: feast.visible
    ParallelAnimation {
      NumberAnimation { target: feast; property: "dusk"; from: 0; to: 1; duration: 350 }
      NumberAnimation { target: feast; property: "raised"; from: 0; to: 1; duration: 450; easing.type: Easing.OutCubic }
      NumberAnimation { target: feast; property: "pulled"; from: 0; to: 1; duration: 450; easing.type: Easing.InOutQuad }
    }
    ParallelAnimation {
      NumberAnimation { target: feast; property: "dropped"; from: 0; to: 1; duration: 420; easing { type: Easing.OutBack; overshoot: 0.6 } }
      SequentialAnimation {
        PauseAnimation { duration: 120 }
        ScriptAction { script: feast.flash() }
        NumberAnimation { target: feast; property: "burst"; from: 0; to: 1; duration: 700; easing.type: Easing.OutCubic }
      }
    }
  }

  Rays {
    x: feast.width / 2 - width / 2; y: holder.y + holder.mouth - height / 2
    width: 3000; height: width
    scale: 0.3 + 0.7 * feast.burst
    opacity: feast.burst * (feast.isGoing ? 0 : feast.isMovedUp ? 0.4 : 1)
    Behavior on opacity { enabled: feast.isMovedUp; NumberAnimation { duration: 400 } }
    color: feast.tone
    colors: feast.isHard ? ["white", "#ffe673", "#ff9d30", "#ffd27a"] : [feast.pale, "#6ff2bd", "#35d07f"]
  }
  Confetti {
    id: paper
    anchors.fill: parent
    from: Qt.point(width / 2, holder.y + holder.mouth)
    force: 1.2
    count: feast.isHard ? 90 : 60
    colors: feast.isHard ? ["#ffe673", "white", "#ff9d30", "#e8788a"] : ["#6ff2bd", "white", "#e8788a", "#35d07f", "#c065d8"]
    visible: feast.burst > 0
  }

  // The card and its cover, centered at x and y.
  Item {
    id: holder
    readonly property real mouth: -581 * scale
    x: feast.width / 2
    y: feast.isGoing ? feast.height + 500 : feast.isMovedUp ? feast.room / 2 : feast.center + (1 - feast.raised) * feast.height * 0.5
    scale: feast.unit * (feast.isGoing ? 0.25 : feast.isMovedUp ? Math.min(1, (feast.room / feast.unit - 60) / 1162) : 1)
    Behavior on y { enabled: feast.isMovedUp; NumberAnimation { duration: feast.isGoing ? 700 : 450; easing.type: feast.isGoing ? Easing.InBack : Easing.InOutQuad } }
    Behavior on scale { enabled: feast.isMovedUp; NumberAnimation { duration: feast.isGoing ? 700 : 450; easing.type: Easing.InOutQuad } }

    CardFace {
      id: card
      readonly property real before: feast.fromWidth / 720 / feast.unit
      readonly property point start: Qt.point((feast.from.x - holder.x) / feast.unit, (feast.from.y - holder.y) / feast.unit)
      readonly property real over: -760  // center of the card when its lower edge is in the opening
      enabled: false
      width: 720
      x: (1 - feast.pulled) * start.x - 360
      y: (feast.pulled < 1 ? (1 - feast.pulled) * start.y + feast.pulled * over : over * (1 - feast.dropped)) - 504
      scale: before + (1 - before) * feast.pulled
    }
    Cover { isHard: feast.isHard; light: 1 - 0.5 * feast.burst; tint: 1 - 0.75 * feast.burst; width: 830; height: 1162; x: -415; y: -581 }
    Glow { x: -700; y: -751; width: 1400; height: 340; color: feast.pale; opacity: Math.sin(Math.PI * Math.min(1, feast.burst * 1.2)) }
  }

  Stars { anchors.centerIn: holder; visible: feast.isHard && feast.burst > 0 && !feast.isGoing; width: 1250 * feast.unit; height: 1450 * feast.unit; count: 16; size: 130 }
  Caption {
    text: "CAPTURED"
    color: feast.isHard ? Theme.glow : Theme.ink
    fontSize: 290 * feast.unit
    anchors.horizontalCenter: parent.horizontalCenter
    y: 30 * feast.unit
    scale: 1.6 - 0.6 * feast.burst
    opacity: feast.isMovedUp ? 0 : feast.burst
    Behavior on opacity { enabled: feast.isMovedUp; NumberAnimation { duration: 200 } }
  }
  Rectangle {
    anchors.horizontalCenter: parent.horizontalCenter
    y: feast.height - height - 70 * feast.unit
    width: row.width + 120; height: 150; radius: 75
    color: "#d00b1020"
    border { color: feast.tone; width: 5 }
    opacity: feast.isMovedUp ? 0 : feast.raised
    Behavior on opacity { enabled: feast.isMovedUp; NumberAnimation { duration: 200 } }
    Row {
      id: row
      anchors.centerIn: parent
      spacing: 36
      RollingNumber { id: count; isKnown: feast.areCoversKnown; value: feast.coversBefore; fontSize: 120; anchors.verticalCenter: parent.verticalCenter }
      Caption { text: (feast.isHard ? "HARD COVER" : "SLEEVE") + (count.value === 1 ? "" : "S"); fontSize: 76; anchors.verticalCenter: parent.verticalCenter }
    }
  }
}
