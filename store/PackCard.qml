import QtQuick
import Engine
import Shell
import Store
import Ui

// A card from a pack that is being opened.
StoreCardView {
  id: card
  required property point cut  // center of the pack's opening
  required property real packWidth
  required property point center  // center of the front card
  required property color tone  // frame color
  property real out: 0  // 0: the card is inside the pack, 1: it's peeking out, 2: it's at its final position
  property point drag  // how far the user has dragged the card
  property real angle: 0  // 0: shows the front, 180: shows the back
  property real exitProgress: 0
  readonly property point flight: {
    const reach = Math.max(1, Math.hypot(swipe.x, swipe.y));
    return Qt.point(swipe.x / reach * 2400, swipe.y / reach * 2400);
  }
  frontImage: face
  video: video
  cardBack: back
  cardAnimator: clips
  height: width * 1.4

  // Interpolates between a property's values for a card `inside` the pack, `peeking` out of it, and `placed`
  // at its final position.
  function between(inside: real, peeking: real, placed: real): real {
    return out < 1 ? inside + (peeking - inside) * out : peeking + (placed - peeking) * (out - 1);
  }
  // Cards aren't tilted with software rendering, because their edges would look jagged.
  readonly property real tilt: GraphicsInfo.api === GraphicsInfo.Software ? 0 : 5
  readonly property real fan: side * Math.ceil(depth)
  readonly property real packedWidth: packWidth * 0.84
  readonly property real packedScale: packedWidth / width
  // the card's center while the user isn't moving it
  readonly property real restingX:
    between(cut.x, cut.x + fan * packWidth * 0.19, center.x + side * width * depth * (0.31 - 0.05 * depth))
  readonly property real restingY:
    between(cut.y + packedWidth * 0.75, cut.y + packedWidth * (0.12 + 0.09 * Math.abs(fan)),
            center.y + width * 0.03 * depth)
  // how far the user has moved the card
  readonly property real movedX: drag.x + swipe.x + flight.x * exitProgress
  readonly property real movedY: drag.y + swipe.y + flight.y * exitProgress
  x: restingX + movedX - width / 2
  y: restingY + movedY - height / 2
  scale: between(packedScale, packedScale, 1 - 0.13 * depth)
  rotation: between(0, fan * 8, side * depth * tilt) + movedX / 70

  Item {
    anchors.fill: parent
    transform: Scale { origin.x: card.width / 2; xScale: Math.abs(Math.cos(card.angle * Math.PI / 180)) }
    CardFace { id: face; anchors.fill: parent; enabled: false; visible: card.angle < 90 }
    StreamVideo { id: video; anchors.fill: parent; radius: width * 0.07; visible: face.visible }
    CardBack { id: back; anchors.fill: parent; visible: !face.visible; tone: card.tone; light: card.light }
  }

  Clips {
    id: clips
    Clip {
      name: "Flip"
      SequentialAnimation {
        NumberAnimation {
          target: card
          property: "angle"
          to: card.isFlipped ? 180 : 0
          duration: 360
          easing.type: Easing.InOutQuad
        }
      }
    }
    Clip {
      name: "NormalEnd"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation {
            target: card
            property: "exitProgress"
            to: 1
            duration: 300
            easing.type: Easing.OutQuad
          }
          SequentialAnimation {
            PauseAnimation { duration: 50 }
            ScriptAction { script: card.cardSlideDownMid() }
          }
        }
        ScriptAction {
          script: {
            card.exitProgress = card.angle = 0;
            card.cardSlideDownCompleted();
          }
        }
      }
    }
  }
}
