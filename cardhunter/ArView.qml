import QtQuick
import Cardhunter
import Ui

ARViewController {
  id: view
  readonly property real unit: Math.min(1, height / 2377)  // scales the controls down in short windows
  readonly property bool isDetailed: phase === ARViewController.Details || phase === ARViewController.IntoCover
  readonly property bool isCaught: phase === ARViewController.Caught || isDetailed
  readonly property bool isGreen: hand.canCapture && (isAiming || phase === ARViewController.Asking)
  captureController: hand
  cardImages: [floating.front, floating.back, feast.card]
  teamLogo: attributes.logo

  Component.onCompleted: PlaySound("card_levitate")
  onPhaseChanged: {
    if (phase === ARViewController.Missed) {
      PlaySound("card_capture_error");
      covers.lose();
    }
    if (phase === ARViewController.Caught) PlaySound(isInsert ? "insert_collect" : "card_collect");
    if (phase === ARViewController.IntoCover) PlaySound("card_to_slot");
    if (phase === ARViewController.TimeOver) PlaySound("card_fall");
  }
  CardHum { volume: view.isAiming ? Math.max(0, 1 - hand.cardAngle / 45) : 0 }

  CaptureBackground { anchors.fill: parent; heading: hand.heading; pitch: hand.pitch; middle: hand.middle; light: 1 - 0.7 * feast.dusk }
  CaptureController {
    id: hand
    anchors.fill: parent
    middle: Qt.point(width / 2, height * 0.41)
    FloatingCard {
      id: floating
      visible: hand.isCardAhead && !view.isCaught
      x: hand.cardPlace.x; y: hand.cardPlace.y
      scale: hand.cardScale * view.unit
      turn: hand.cardTurn
      isGreen: view.isGreen
      isMissed: view.phase === ARViewController.Missed
      isLost: view.phase === ARViewController.TimeOver
      isInsert: view.isInsert
    }
    GuideArrows {
      anchors.fill: parent
      visible: view.isAiming && !view.isMissHintShown
      middle: hand.middle
      toLeft: hand.leftArrow
      toRight: hand.rightArrow
      upwards: hand.upArrow
      downwards: hand.downArrow
    }
  }

  Item {
    anchors.fill: parent
    visible: !view.isCaught
    CaptureClock { anchors.horizontalCenter: parent.horizontalCenter; y: 36 * view.unit; scale: view.unit; transformOrigin: Item.Top; text: view.countDownTimerText; isUrgent: view.isUrgent }
    CoversInHand {
      id: covers
      anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
      scale: view.unit
      transformOrigin: Item.Bottom
      isHard: view.isInsert
      isKnown: view.areCoversKnown
      count: view.covers
      isReady: view.isGreen
      canCapture: view.isAiming
      onCapture: view.AngleCapture()
      onStore: view.OnStoreOpen()
      onWrongCoverTapped: view.ShowCoverHint()
    }
    CaptureHint {
      anchors.horizontalCenter: parent.horizontalCenter
      y: hand.middle.y + 570 * view.unit
      scale: view.unit
      isMissed: view.isMissHintShown
      neededCover: view.isCoverHintShown ? covers.kind : ""
      isOver: view.phase === ARViewController.TimeOver
      isHidden: hand.cardAngle > 38
      isAtDesk: hand.isAtDesk
      isGreen: view.isGreen
    }
  }

  CaptureCelebration {
    id: feast
    anchors.fill: parent
    visible: view.isCaught
    isHard: view.isInsert
    areCoversKnown: view.areCoversKnown
    coversBefore: view.coversBefore
    covers: view.covers
    from: hand.cardPlace
    fromWidth: 540 * hand.cardScale * view.unit
    isMovedUp: view.isDetailed
    isGoing: view.phase === ARViewController.IntoCover
  }
  CardAttributes {
    id: attributes
    anchors { bottom: parent.bottom; bottomMargin: 40; horizontalCenter: parent.horizontalCenter }
    scale: view.unit
    transformOrigin: Item.Bottom
    visible: view.phase === ARViewController.Details
    name: view.playerName
    group: view.groupName
    values: view.attributes
    powerRank: view.powerRank
    multiplier: view.multiplier
    tone: feast.tone
  }
  Item {
    anchors { fill: parent; margins: 36 }
    visible: view.phase === ARViewController.Details
    component MenuButton: Button { width: 290; height: 116; kind: Button.Secondary; fontSize: 54 }
    MenuButton { caption: "GET COVERS"; onClicked: view.OnStoreOpen() }
    Item {
      anchors.right: parent.right
      width: 290; height: 116
      SequentialAnimation on scale {
        running: view.phase === ARViewController.Details
        loops: Animation.Infinite
        NumberAnimation { to: 0.7; duration: 200; easing.type: Easing.InOutQuad }
        NumberAnimation { to: 1; duration: 200; easing.type: Easing.InOutQuad }
      }
      MenuButton { caption: "MY CATCH"; onClicked: view.ShowCapturedCardsPanel() }
    }
  }
}
