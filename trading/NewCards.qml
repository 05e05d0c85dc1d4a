pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Trading
import Ui

// Shows the cards received in a trade. They fly in one by one, the rarest one last; a tap skips to the end.
//   NewCards { id: cards; foot: 300 }
NewCardsBase {
  id: view
  property real head: 0  // space to leave free above the title
  property real foot: 40  // space to leave free below the cards
  readonly property bool hasLanded: count > 0 && time >= end
  property real time  // in ms since the animation started; it stops at 3000, after the last card has landed
  readonly property int step: count > 4 ? 220 : 420
  readonly property int flight: 620
  readonly property int end: (count - 1) * step + flight + (count > 1 ? 250 : 0)

  // The last card is in front. One or two other cards show from behind it; three or more are in rows above
  // it.
  readonly property int others: count - 1
  readonly property int lines: others < 3 ? 0 : others < 5 ? 1 : 2
  readonly property int inLine: lines ? Math.ceil(others / lines) : 0
  readonly property real small: lines ? Math.min(470, 1450 / inLine - 14) : 600
  readonly property real large: [others === 1 ? 840 : others ? 800 : 960, 830, 700][lines]
  readonly property real tall: lines * (small * 1.4 + 14) + large * 1.4
  readonly property real ceiling: head + 340
  readonly property real unit: Math.min(1, (height - ceiling - foot) / (tall + 60))
  readonly property real ground: Math.min(height - foot - 60 * unit, ceiling + (height - ceiling - foot + tall * unit) / 2)

  function placeOf(place: int): var {
    if (place === others) return {"x": others === 1 ? -190 : 0, "y": -large * 0.7, "turn": 0, "width": large};
    const y = -large * 0.7;
    if (!lines) return {"x": others === 1 ? 400 : place ? 500 : -500, "y": y + (others === 1 ? 20 : 40), "turn": others > 1 && !place ? -7 : 7, "width": small};
    const after = others - 1 - place, line = Math.floor(after / inLine), many = Math.min(inLine, others - line * inLine);
    const aside = (many - 1) / 2 - after % inLine;
    return {"x": aside * (small + 14), "y": -large * 1.4 - (line + 0.5) * (small * 1.4 + 14) + 8 * aside * aside, "turn": aside * 1.5, "width": small};
  }
  onFilled: {
    cards.model = 0;
    cards.model = count;
    motion.restart();
  }
  NumberAnimation { id: motion; target: view; property: "time"; from: 0; to: 3000; duration: 3000 }

  NewCardsBackground { anchors.fill: parent; heart: view.ground - view.large * 0.75 * view.unit; floor: view.ground + 6 }
  Caption {
    y: view.head + 90
    x: Theme.margin
    width: parent.width - 2 * x
    height: 230
    alignment: Qt.AlignCenter
    bestFit: true
    fontSize: 250
    text: view.count === 1 ? "YOUR NEW CARD" : "YOUR NEW CARDS"
  }
  MouseArea { objectName: "hurry"; anchors.fill: parent; enabled: !view.hasLanded; onClicked: motion.complete() }

  Item {  // its origin is in the middle of the floor's far edge
    x: view.width / 2
    y: view.ground
    scale: view.unit
    Repeater {
      id: cards
      Item {
        id: card
        required property int index
        readonly property var place: view.placeOf(index)
        readonly property bool isLast: index === view.others
        readonly property real way: Math.max(0, Math.min(1, (view.time - index * view.step - (isLast && index ? 250 : 0)) / view.flight))
        readonly property real rest: Math.pow(1 - way, 3)
        readonly property bool isThere: way === 1
        onIsThereChanged: if (isThere) view.OnLanded(index)
        visible: way > 0
        x: place.x + rest * (1100 - place.x) + 420 * rest * (1 - rest)
        y: place.y + rest * (-2300 - place.y) - 500 * rest * (1 - rest)
        rotation: place.turn + 55 * rest
        scale: 1 + (isLast ? 0.9 : 0.3) * Math.sin(Math.PI * Math.sqrt(rest)) * (1 - rest)

        CardHalo { visible: card.isLast && card.isThere; reach: 110; width: face.width + 220; height: face.height + 220; anchors.centerIn: face; color: "#d2fffb" }
        Repeater {  // the reflection of the last card on the floor, in strips that fade out
          model: card.isLast && card.isThere ? 9 : 0
          Item {
            id: strip
            required property int index
            x: face.x
            y: face.height / 2 + 12 + index * height
            width: face.width
            height: 30
            clip: true
            Picture {
              y: -strip.index * strip.height
              width: face.width; height: face.height
              sprite: face.seen
              opacity: 0.3 * (1 - strip.index / 9)
              transform: Scale { origin.y: face.height / 2; yScale: -1 }
            }
          }
        }
        Stars { visible: card.isLast && card.isThere; width: face.width + 620; height: face.height + 520; anchors.centerIn: face; size: 110; count: 16; colors: ["white", "white", Theme.glow] }
        CardFace {
          id: face
          width: card.place.width
          height: width * 1.4
          x: -width / 2
          y: -height / 2
          enabled: view.hasLanded
          sound: "trade_card_deSelect"
          onClicked: view.OpenCard(card.index)
          Component.onCompleted: view.ShowIn(face, card.index)
        }
      }
    }
  }
}
