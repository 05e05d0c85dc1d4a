import QtQuick
import Cardhunter
import Ui

ARViewController {
  id: view
  // scales the scene and the controls down in short windows
  readonly property real unit: Math.min(1, height / 2377)
  readonly property bool isDetailed: phase === ARViewController.Details ||
                                     phase === ARViewController.IntoCover
  // Don't use isDetailed here: it may be updated after isCaught, which would then be false for a moment.
  readonly property bool isCaught: phase === ARViewController.Caught || phase === ARViewController.Details ||
                                   phase === ARViewController.IntoCover
  readonly property bool isGreen: controls.canCapture && !controls.isCardOutOfView &&
                                  (isAiming || phase === ARViewController.Asking)
  captureController: controls
  cardImages: [floatingCard.front, floatingCard.back, celebration.card]
  teamLogo: attributes.logo

  Component.onCompleted: PlaySound("card_levitate")
  onPhaseChanged: {
    if (phase === ARViewController.Missed) {
      PlaySound("card_capture_error");
      coversInHand.showLoss();
    }
    if (phase === ARViewController.Caught) PlaySound(isInsert ? "insert_collect" : "card_collect");
    if (phase === ARViewController.IntoCover) PlaySound("card_to_slot");
    if (phase === ARViewController.TimeOver) PlaySound("card_fall");
  }
  CardHum { volume: view.isAiming ? Math.max(0, 1 - controls.cardAngle / 45) : 0 }

  CaptureBackground {
    anchors.fill: parent
    heading: controls.heading
    pitch: controls.pitch
    middle: controls.middle
    zoom: view.unit
    brightness: 1 - 0.7 * celebration.backgroundDimming
  }
  CaptureController {
    id: controls
    anchors.fill: parent
    middle: Qt.point(width / 2, height * 0.41)
    zoom: view.unit
    FloatingCard {
      id: floatingCard
      visible: controls.isCardAhead && !view.isCaught
      x: controls.cardPosition.x; y: controls.cardPosition.y
      scale: controls.cardScale
      rotationAngle: controls.cardRotation
      isGreen: view.isGreen
      isMissed: view.phase === ARViewController.Missed
      isTimeOver: view.phase === ARViewController.TimeOver
      isInsert: view.isInsert
    }
    GuideArrows {
      anchors.fill: parent
      visible: view.isAiming && !view.isMissHintShown
      middle: controls.middle
      toLeft: controls.leftArrow
      toRight: controls.rightArrow
      upwards: controls.upArrow
      downwards: controls.downArrow
    }
  }

  Item {
    anchors.fill: parent
    visible: !view.isCaught
    CaptureClock {
      anchors.horizontalCenter: parent.horizontalCenter
      y: 36 * view.unit
      scale: view.unit
      transformOrigin: Item.Top
      text: view.countDownTimerText
      isUrgent: view.isUrgent
    }
    CoversInHand {
      id: coversInHand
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
      y: controls.middle.y + 570 * view.unit
      scale: view.unit
      isMissed: view.isMissHintShown
      neededCover: view.isCoverHintShown ? coversInHand.kind : ""
      isTimeOver: view.phase === ARViewController.TimeOver
      isCardOutOfView: controls.isCardOutOfView
      isDesktop: controls.isDesktop
      isGreen: view.isGreen
    }
  }

  CaptureCelebration {
    id: celebration
    anchors.fill: parent
    visible: view.isCaught
    isHard: view.isInsert
    areCoversKnown: view.areCoversKnown
    coversBefore: view.coversBefore
    covers: view.covers
    from: controls.cardPosition
    fromWidth: 540 * controls.cardScale
    isMovedUp: view.isDetailed
    isLeaving: view.phase === ARViewController.IntoCover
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
    tone: celebration.tone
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
      MenuButton { caption: "MY CATCHES"; onClicked: view.ShowCapturedCardsPanel() }
    }
  }
}
