import QtQuick
import Contests
import Ui

ContestPositionCell {
  id: cell
  // `card` is transparent while a new card is flying in from the list
  readonly property bool isFilled: multiplier > 0 && card.opacity > 0
  face: card
  width: 332; height: 465
  transformOrigin: Item.Bottom
  sound: ""
  onLanded: landing.restart()

  PositionOutline {
    x: -50
    width: 432; height: 540
    name: cell.name
    isFilled: cell.isFilled
    isInFront: cell.isInFront
  }
  Glow {
    id: light
    visible: opacity > 0
    opacity: 0
    x: -150; y: 365
    width: 632; height: 200
    color: Theme.green
  }
  TeamCard {
    id: card
    visible: cell.multiplier > 0
    width: cell.width
    multiplier: cell.isInFront ? cell.multiplier : 0
  }
  PositionLabel {
    visible: cell.isFilled
    name: cell.name
    width: name.length > 2 ? 150 : 96; height: 70
    x: (cell.width - width) / 2; y: cell.height - height / 2
    scale: 0.5 + 0.5 / cell.scale  // keeps the text readable on the small cards at the back of the carousel
  }
  ParallelAnimation {
    id: landing
    SequentialAnimation {
      NumberAnimation {
        target: card
        property: "y"
        from: 0
        to: -36
        duration: 90
        easing.type: Easing.OutQuad
      }
      NumberAnimation { target: card; property: "y"; to: 0; duration: 320; easing.type: Easing.OutBounce }
    }
    SequentialAnimation {
      NumberAnimation { target: light; property: "opacity"; from: 0; to: 1; duration: 60 }
      NumberAnimation { target: light; property: "opacity"; to: 0; duration: 600 }
    }
  }
}
