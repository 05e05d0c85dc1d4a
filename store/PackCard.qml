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
  property real out: 0  // 0: inside the pack, 1: peeking out, 2: at its final position
  property point drag  // how far the user has dragged it
  property real angle: 0  // 0: front side, 180: back side
  property real gone: 0
  readonly property point flight: {
    const reach = Math.max(1, Math.hypot(way.x, way.y));
    return Qt.point(way.x / reach * 2400, way.y / reach * 2400);
  }
  frontImage: face
  film: film
  cardBack: back
  cardAnimator: clips
  height: width * 1.4

  // Interpolates between the card's three positions, depending on `out`.
  function between(inside: real, looking: real, placed: real): real {
    return out < 1 ? inside + (looking - inside) * out : looking + (placed - looking) * (out - 1);
  }
  // Software rendering gives tilted cards jagged edges.
  readonly property real tilt: GraphicsInfo.api === GraphicsInfo.Software ? 0 : 5
  readonly property real fan: side * Math.ceil(depth)
  readonly property real small: packWidth * 0.84 / width
  x: between(cut.x, cut.x + fan * packWidth * 0.19, center.x + side * width * depth * (0.31 - 0.05 * depth)) - width / 2
     + drag.x + way.x + flight.x * gone
  y: between(cut.y + width * small * 0.75, cut.y + width * small * (0.12 + 0.09 * Math.abs(fan)), center.y + width * 0.03 * depth) - height / 2
     + drag.y + way.y + flight.y * gone
  scale: between(small, small, 1 - 0.13 * depth)
  rotation: between(0, fan * 8, side * depth * tilt) + (drag.x + way.x + flight.x * gone) / 70

  Item {
    anchors.fill: parent
    transform: Scale { origin.x: card.width / 2; xScale: Math.abs(Math.cos(card.angle * Math.PI / 180)) }
    CardFace { id: face; anchors.fill: parent; enabled: false; visible: card.angle < 90 }
    StreamVideo { id: film; anchors.fill: parent; radius: width * 0.07; visible: face.visible }
    CardBack { id: back; anchors.fill: parent; visible: !face.visible; tone: card.tone; light: card.light }
  }

  Clips {
    id: clips
    Clip {
      name: "Flip"
      SequentialAnimation {
        NumberAnimation { target: card; property: "angle"; to: card.isFlipped ? 180 : 0; duration: 360; easing.type: Easing.InOutQuad }
      }
    }
    Clip {
      name: "NormalEnd"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: card; property: "gone"; to: 1; duration: 300; easing.type: Easing.OutQuad }
          SequentialAnimation {
            PauseAnimation { duration: 50 }
            ScriptAction { script: card.cardSlideDownMid() }
          }
        }
        ScriptAction {
          script: {
            card.gone = card.angle = 0;
            card.cardSlideDownCompleted();
          }
        }
      }
    }
  }
}
