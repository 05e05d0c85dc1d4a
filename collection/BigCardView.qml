import QtQuick
import Art
import Collection
import Engine
import Shell
import Ui

BigCardView {
  id: view
  // `tone` is the color of the card's frame. `duration` and `overshoot` are for the animation with which it
  // flies in, `glow` and `flare` are the brightness of the lights behind it.
  readonly property var style: ({
      [CardKind.Base]: { tone: Theme.silver, duration: 380, overshoot: 1.2, glow: 0.5, flare: 0 },
      [CardKind.Rookie]: { tone: Theme.green, duration: 380, overshoot: 1.2, glow: 0.5, flare: 0 },
      [CardKind.Rare]: { tone: Theme.gold, duration: 520, overshoot: 1.8, glow: 0.7, flare: 0.5 },
      [CardKind.Limited]: { tone: Theme.cyan, duration: 700, overshoot: 2.2, glow: 0.9, flare: 1 }
    })[rarity]
  // The labels and buttons below the card have a fixed height. The card fills the rest of the window.
  readonly property real cardWidth: Math.min(1080, (height - 700) / 1.4)
  face: face
  picture: picture
  video: video
  back: back
  mMainRayCaster: swipeArea
  animatorComponent: clips
  heart: details.heart

  Scrim { id: scrim; color: Theme.abyss; opacity: 0 }
  Glow {
    id: glow
    anchors.centerIn: card
    width: 2600
    height: width
    color: view.glowColor
    opacity: scrim.opacity * view.style.glow
  }
  Glow {
    id: flare  // flashes when a rare or super rare card flies in
    anchors.centerIn: card
    width: 2000
    height: width
    color: view.style.tone
    opacity: 0
  }

  Item {
    id: card
    property real angle: 0  // in degrees; 0 shows the front, 180 the back
    property real verticalOffset: 0  // distance below the card's normal position
    width: view.cardWidth
    height: width * 1.4
    x: (view.width - width) / 2
    y: swipeArea.y + verticalOffset + Math.max(0, swipeArea.dragOffset.y)
    z: 1  // above the buttons, because the card slides over them when it closes
    visible: scrim.opacity > 0
    transform: Scale { origin.x: card.width / 2; xScale: Math.abs(Math.cos(card.angle * Math.PI / 180)) }

    Item {
      anchors.fill: parent
      visible: Math.abs(card.angle) < 90
      opacity: view.isMissing ? 0.55 : 1
      CardFace { id: face; anchors.fill: parent; enabled: false; visible: picture.sprite.isNull }
      RemoteImageBehaviour { id: picture; anchors.fill: parent }
      StreamVideo { id: video; anchors.fill: parent; radius: width * 0.07 }
      Item {
        anchors { fill: parent; margins: parent.width * 0.04 }
        clip: true
        visible: shine.running
        Rectangle {
          id: ray
          width: 300; height: parent.height * 1.5
          y: -height / 6
          rotation: 18
          gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: "#00ffffff" }
            GradientStop { position: 0.5; color: "#70ffffff" }
            GradientStop { position: 1; color: "#00ffffff" }
          }
        }
      }
    }
    Chip {
      visible: view.isNeeded && !back.visible
      text: "YOU NEED IT"
      tone: Theme.green
      anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top }
    }
    CardBack {
      id: back
      anchors.fill: parent
      visible: Math.abs(card.angle) >= 90
      tone: view.style.tone
      light: view.glowColor
    }
  }
  SwipeDirectionHelper {
    id: swipeArea
    objectName: "card"
    x: card.x
    y: (view.height - height - 540) / 2
    width: card.width
    height: card.height
    onTapped: view.TapAction()
    onSwiped: {
      // The next animation starts where the card was released.
      card.verticalOffset = Math.max(0, dragOffset.y);
      view.OnEndDrag();
    }
  }

  CardDetails {
    id: details
    view: view
    anchors { left: parent.left; right: parent.right; top: swipeArea.bottom }
    opacity: scrim.opacity
    enabled: swipeArea.enabled  // disabled while the card is closing
  }
  IconButton {
    objectName: "close"
    icon: "close"
    sound: ""
    opacity: scrim.opacity
    anchors { right: parent.right; rightMargin: 14; top: parent.top; topMargin: 18 }
    onClicked: view.CloseAction()
  }

  // A ray of light that sweeps over rare and super rare cards whenever their front comes into view.
  NumberAnimation {
    id: shine
    target: ray
    property: "x"
    from: -600
    to: 1300
    duration: 1500
    loops: view.rarity === CardKind.Limited ? 2 : 1
    easing.type: Easing.InOutSine
  }
  function showFront() {
    if (view.rarity >= CardKind.Rare) shine.restart();
    view.PlayVideo();
  }

  Clips {
    id: clips
    Clip {
      name: "Enter"  // rarer cards bounce longer; super rare cards also turn while they fly in
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: scrim; property: "opacity"; from: 0; to: 1; duration: 200 }
          NumberAnimation {
            target: card
            property: "verticalOffset"
            from: 900
            to: 0
            duration: view.style.duration
            easing { type: Easing.OutBack; overshoot: view.style.overshoot }
          }
          NumberAnimation {
            target: card
            property: "scale"
            from: 0.5
            to: 1
            duration: view.style.duration
            easing { type: Easing.OutBack; overshoot: view.style.overshoot }
          }
          NumberAnimation {
            target: card
            property: "angle"
            from: view.rarity === CardKind.Limited ? -85 : 0
            to: 0
            duration: view.style.duration
            easing.type: Easing.OutBack
          }
          NumberAnimation {
            target: flare
            property: "opacity"
            from: view.style.flare
            to: 0
            duration: view.style.duration * 1.6
            easing.type: Easing.InQuad
          }
        }
        ScriptAction { script: view.showFront() }
      }
    }
    Clip {
      name: "Flip"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: card; property: "verticalOffset"; to: 0; duration: 200 }
          NumberAnimation {
            target: card
            property: "angle"
            to: view.isFlipped ? 180 : 0
            duration: 420
            easing.type: Easing.InOutQuad
          }
          SequentialAnimation {
            NumberAnimation {
              target: card
              property: "scale"
              to: 1.06
              duration: 210
              easing.type: Easing.OutQuad
            }
            NumberAnimation {
              target: card
              property: "scale"
              to: 1
              duration: 210
              easing.type: Easing.InQuad
            }
          }
        }
        ScriptAction { script: if (!view.isFlipped) view.showFront() }
      }
    }
    Clip {
      name: "End"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation {
            target: card
            property: "verticalOffset"
            to: view.height
            duration: 320
            easing.type: Easing.InQuad
          }
          NumberAnimation {
            target: scrim
            property: "opacity"
            to: 0
            duration: 320
            easing.type: Easing.InQuad
          }
        }
        ScriptAction { script: view.CardSlideDownAnimationCompleted() }
      }
    }
  }
}
