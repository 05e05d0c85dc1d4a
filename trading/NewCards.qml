pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Trading
import Ui

// Shows the cards received in a trade. They fly in one by one, the rarest one last. A tap skips the
// animation.
//   NewCards { id: cards; bottomPadding: 300 }
NewCardsBase {
  id: view
  property real topPadding: 0
  property real bottomPadding: 40
  readonly property bool hasLanded: count > 0 && time >= totalTime
  // milliseconds since the animation started; stops at 3000, after the last card has landed
  property real time
  readonly property int interval: count > 4 ? 220 : 420
  readonly property int flightTime: 620
  readonly property int totalTime: (count - 1) * interval + flightTime + (count > 1 ? 250 : 0)

  // The last card is in front. One or two other cards peek out from behind it; three or more are in rows
  // above it.
  readonly property int others: count - 1
  readonly property int rows: others < 3 ? 0 : others < 5 ? 1 : 2
  readonly property int perRow: rows ? Math.ceil(others / rows) : 0
  readonly property real smallWidth: rows ? Math.min(470, 1450 / perRow - 14) : 600
  readonly property real largeWidth: [others === 1 ? 840 : others ? 800 : 960, 830, 700][rows]
  readonly property real totalHeight: rows * (smallWidth * 1.4 + 14) + largeWidth * 1.4
  readonly property real cardsTop: topPadding + 340
  readonly property real freeHeight: height - cardsTop - bottomPadding
  readonly property real fitScale: Math.min(1, freeHeight / (totalHeight + 60))
  // Centers the cards vertically, but leaves some of the floor visible below them.
  readonly property real floorY: cardsTop + Math.min(freeHeight - 60 * fitScale,
                                                     (freeHeight + totalHeight * fitScale) / 2)

  // Returns where a card lands: its size, its rotation, and its center relative to the floor's far edge.
  function layoutOf(index: int): var {
    const y = -largeWidth * 0.7;
    if (index === others) return { x: others === 1 ? -190 : 0, y: y, rotation: 0, width: largeWidth };
    if (others === 1) return { x: 400, y: y + 20, rotation: 7, width: smallWidth };
    if (others === 2) {
      const side = index === 0 ? -1 : 1;
      return { x: side * 500, y: y + 40, rotation: side * 7, width: smallWidth };
    }
    const fromEnd = others - 1 - index;
    const row = Math.floor(fromEnd / perRow);
    const cardsInRow = Math.min(perRow, others - row * perRow);
    const offset = (cardsInRow - 1) / 2 - fromEnd % perRow;  // from the middle of the row, in cards
    return {
      x: offset * (smallWidth + 14),
      y: -largeWidth * 1.4 - (row + 0.5) * (smallWidth * 1.4 + 14) + 8 * offset * offset,
      rotation: offset * 1.5,
      width: smallWidth
    };
  }
  onChanged: {
    cards.model = 0;
    cards.model = count;
    motion.restart();
  }
  NumberAnimation { id: motion; target: view; property: "time"; from: 0; to: 3000; duration: 3000 }

  NewCardsBackground {
    anchors.fill: parent
    lightY: view.floorY - view.largeWidth * 0.75 * view.fitScale
    floorY: view.floorY + 6
  }
  Caption {
    y: view.topPadding + 90
    x: Theme.margin
    width: parent.width - 2 * x
    height: 230
    alignment: Qt.AlignCenter
    bestFit: true
    fontSize: 250
    text: view.count === 1 ? "YOUR NEW CARD" : "YOUR NEW CARDS"
  }
  MouseArea {
    objectName: "hurry"
    anchors.fill: parent
    enabled: !view.hasLanded
    onClicked: motion.complete()
  }

  Item {  // contains the cards; its origin is the middle of the floor's far edge
    x: view.width / 2
    y: view.floorY
    scale: view.fitScale
    Repeater {
      id: cards
      Item {
        id: card
        required property int index
        readonly property var layout: view.layoutOf(index)
        readonly property bool isLast: index === view.others
        readonly property real startTime: index * view.interval + (isLast && index ? 250 : 0)
        readonly property real progress: Math.max(0, Math.min(1, (view.time - startTime) / view.flightTime))
        readonly property real remaining: Math.pow(1 - progress, 3)
        readonly property bool hasArrived: progress === 1
        onHasArrivedChanged: if (hasArrived) view.OnLanded(index)
        visible: progress > 0
        x: layout.x + remaining * (1100 - layout.x) + 420 * remaining * (1 - remaining)
        y: layout.y + remaining * (-2300 - layout.y) - 500 * remaining * (1 - remaining)
        rotation: layout.rotation + 55 * remaining
        scale: 1 + (isLast ? 0.9 : 0.3) * Math.sin(Math.PI * Math.sqrt(remaining)) * (1 - remaining)

        CardHalo {
          visible: card.isLast && card.hasArrived
          glowWidth: 110
          width: face.width + 220; height: face.height + 220
          anchors.centerIn: face
          color: "#d2fffb"
        }
        // the last card's reflection on the floor, made of strips that get fainter toward the bottom
        Repeater {
          model: card.isLast && card.hasArrived ? 9 : 0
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
        Stars {
          visible: card.isLast && card.hasArrived
          width: face.width + 620; height: face.height + 520
          anchors.centerIn: face
          size: 110
          count: 16
          colors: ["white", "white", Theme.glow]
        }
        CardFace {
          id: face
          width: card.layout.width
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
