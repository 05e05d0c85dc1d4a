pragma ComponentBehavior: Bound
import QtQuick
import Art
import Engine
import Celebration
import Store
import Ui

StorePackAnimationHandler {
  id: set
  readonly property bool hasGraphicsCard: GraphicsInfo.api !== GraphicsInfo.Software
  // Items that are animated when a card is revealed; `null` without a GPU, because the animation would be too
  // slow.
  readonly property Item lamp: hasGraphicsCard ? light : null
  readonly property Item banner: hasGraphicsCard ? headline : null
  readonly property real cardWidth: Math.min(940, (height - 1180) / 1.4)
  readonly property point center: Qt.point(width / 2, 520 + cardWidth * 0.7)  // center of the front card
  // The color of the card's frame, and the opacity of the two lights that appear when the card is revealed.
  readonly property var styles: ({
      [CardKind.Base]: { tone: Theme.silver, flash: 0, lamp: 0 },
      [CardKind.Rookie]: { tone: Theme.green, flash: 0.15, lamp: 0.6 },
      [CardKind.Rare]: { tone: Theme.gold, flash: 0.35, lamp: 0.8 },
      [CardKind.Limited]: { tone: Theme.cyan, flash: 0.8, lamp: 1 }
    })
  readonly property int rarity: front ? front.rarity : CardKind.Base
  readonly property color tone: !isReady ? Theme.glow
                                         : rarity === CardKind.Base ? front.light : styles[rarity].tone
  // 0: the cards are inside the pack, 1: they're peeking out, 2: they're at their final positions.
  property real out: 0
  cardGroup: cards
  swipeDirectionHelper: swipeArea
  packAnimator: clips
  mBottomPanelAnimator: panelClips

  component Fact: Row {
    id: fact
    property string name
    property string value
    spacing: 16
    Caption { text: fact.name; fontSize: Theme.note; color: Theme.dim }
    Caption { text: fact.value; fontSize: Theme.note }
  }

  Scrim { id: background; color: Theme.abyss; opacity: 0 }
  Rays {
    id: light
    width: set.hasGraphicsCard ? 3000 : 2600
    height: width
    x: (set.width - width) / 2
    y: set.center.y - height / 2
    color: set.tone
    opacity: 0
    turns: true
  }
  Item {
    id: cards
    anchors.fill: parent
    visible: set.out > 0
    Repeater {
      model: 5
      PackCard {
        id: card
        readonly property bool isFront: set.front === card
        cut: Qt.point(pack.x + pack.width / 2, pack.y + pack.height * 0.11)
        packWidth: pack.width
        center: set.center
        width: set.cardWidth
        tone: set.styles[rarity].tone
        drag: isFront && set.isReady ? swipeArea.dragOffset : Qt.point(0, 0)
        out: set.out
        z: isFront || exitProgress > 0 ? 10 : 5 - depth
        visible: false
        onCardSlideDownMid: set.OnMoveDownMid()
        onCardSlideDownCompleted: set.OnMoveDownCompleted()
      }
    }
    Rectangle {  // darkens the cards behind the front one
      anchors.fill: parent
      z: 6
      color: Theme.abyss
      opacity: 0.55 * Math.max(0, set.out - 1)
    }
  }
  Loader {
    id: pack
    property real tear: 0
    property real shakeStrength: 0  // 0 to 1
    property real turn: 0
    property real squeeze: 0
    readonly property real shake: Math.sin(shakeStrength * 16 * Math.PI) * shakeStrength
    width: 760
    height: width * 1.4
    x: (set.width - width) / 2
    y: (set.height - height) * 0.48
    visible: squeeze < 1
    source: switch (GraphicsInfo.api) {
      case GraphicsInfo.Unknown: return "";  // unknown until the item is in a window
      case GraphicsInfo.Software: return "qrc:/qml/Store/Pack2D.qml";
      default: return "qrc:/qml/Store/Pack3D.qml";
    }
    onLoaded: {
      for (const name of ["tear", "shake", "turn", "squeeze"]) item[name] = Qt.binding(() => pack[name]);
      for (const name of ["bottomArt", "topArt"]) item[name] = Qt.binding(() => set[name]);
    }
  }
  Rectangle {  // flash of light that cuts off the pack's top strip
    id: slash
    property real progress: 0
    visible: progress > 0 && progress < 1
    x: pack.x - 500 + progress * (pack.width + 300)
    y: pack.y + pack.height * 0.107 - height / 2
    width: 700
    height: 14
    radius: 7
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: "#00ffffff" }
      GradientStop { position: 0.9; color: "#ffffff" }
      GradientStop { position: 1; color: Theme.glow }
    }
  }
  Rectangle {
    id: flash
    anchors.fill: parent
    color: set.isReady ? set.tone : "white"
    opacity: 0
    visible: opacity > 0
  }

  SwipeDirectionHelper {
    id: swipeArea
    objectName: "card"
    enabled: set.isReady && !set.isOver
    x: set.center.x - width / 2
    y: set.center.y - height / 2
    width: set.cardWidth
    height: width * 1.4
    onTapped: set.TapAction()
    onSwiped: {
      hint.visible = false;
      set.SlideDown(dragOffset);
    }
  }

  Item {
    visible: set.isReady
    anchors.fill: parent
    Caption {
      id: headline
      text: set.mTextRarityType
      anchors.horizontalCenter: parent.horizontalCenter
      y: 210
      width: 1400
      height: 270
      alignment: Qt.AlignCenter
      fontSize: 215
      color: set.tone
    }
    Column {
      y: set.center.y + set.cardWidth * 0.7 + 46
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: 40
      Row {
        height: 60
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 60
        opacity: set.mTextRarityCount === "" ? 0 : 1
        Fact { name: "SERIAL NUMBER"; value: set.mTextRarityCount }
        Fact { name: "PRINT RUN"; value: set.mTextGlobalCount }
        Fact { name: "COPIES"; value: set.mTextUserCount }
      }
      // Progress bar with one segment per card. Once a card has been seen, its segment shows the color of its
      // rarity.
      Row {
        id: pips
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: set.count > 10 ? 10 : 26
        Repeater {
          model: set.count
          Rectangle {
            required property int index
            readonly property bool isSeen: index < set.seen
            readonly property bool isNext: index === set.seen
            width: Math.min(110, 1200 / set.count - pips.spacing)
            height: width * 1.4
            radius: set.count > 10 ? 0 : width * 0.1
            color: isSeen ? set.styles[set.rarities[index]].tone : Theme.court
            opacity: isSeen ? 0.6 : 1
            border { color: isNext ? Theme.gold : Theme.line; width: isNext ? 8 : set.count > 10 ? 0 : 4 }
          }
        }
      }
      Label {
        id: hint
        anchors.horizontalCenter: parent.horizontalCenter
        text: "Tap to flip, swipe to continue"
        color: Theme.dim
      }
    }
  }
  Button {
    id: skip
    kind: Button.Quiet
    caption: "SKIP"
    enabled: !set.isOver
    opacity: background.opacity
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 90 }
    onClicked: set.CloseButtonAction()
  }

  Clips {
    id: panelClips
    Clip {
      name: "Base"
      ParallelAnimation {
        NumberAnimation { target: set.lamp; property: "opacity"; to: 0.45; duration: 300 }
        NumberAnimation { target: set.lamp; property: "scale"; to: 1; duration: 300 }
      }
    }
    Clip {
      name: "Special"  // the rarer the card, the brighter the flash
      ParallelAnimation {
        NumberAnimation {
          target: set.hasGraphicsCard ? flash : null
          property: "opacity"
          from: set.styles[set.rarity].flash
          to: 0
          duration: 500
        }
        NumberAnimation {
          target: set.lamp
          property: "opacity"
          from: 1
          to: set.styles[set.rarity].lamp
          duration: 600
        }
        NumberAnimation {
          target: set.lamp
          property: "scale"
          from: 0.5
          to: 1
          duration: 600
          easing.type: Easing.OutBack
        }
        NumberAnimation {
          target: set.banner
          property: "scale"
          from: 2.2
          to: 1
          duration: 320
          easing.type: Easing.InQuad
        }
        NumberAnimation { target: set.banner; property: "opacity"; from: 0; to: 1; duration: 250 }
      }
    }
  }
  Clips {
    id: clips
    Clip {
      name: "Purchase"
      SequentialAnimation {
        ParallelAnimation {  // the background darkens, and the pack appears
          NumberAnimation { target: background; property: "opacity"; to: 1; duration: 350 }
          NumberAnimation {
            target: pack
            property: "scale"
            from: 0.2
            to: 1
            duration: 700
            easing.type: Easing.OutBack
          }
          NumberAnimation { target: pack; property: "opacity"; from: 0; to: 1; duration: 200 }
          NumberAnimation {
            target: pack
            property: "turn"
            from: -80
            to: 12
            duration: 900
            easing.type: Easing.OutCubic
          }
          NumberAnimation { target: light; property: "opacity"; to: 0.25; duration: 900 }
        }
        NumberAnimation {
          target: pack
          property: "turn"
          to: 0
          duration: 350
          easing.type: Easing.InOutSine
        }
        ParallelAnimation {
          NumberAnimation { target: pack; property: "shakeStrength"; to: 1; duration: 650 }
          NumberAnimation { target: light; property: "opacity"; to: 0.5; duration: 650 }
        }
        ScriptAction { script: set.OnPlayPackCuttingSound() }
        ParallelAnimation {
          NumberAnimation { target: slash; property: "progress"; from: 0; to: 1; duration: 200 }
          NumberAnimation { target: pack; property: "tear"; to: 0.5; duration: 230 }
        }
        ScriptAction { script: set.OnCardsComeOut() }
        ParallelAnimation {  // light bursts out of the pack, and the cards peek out
          NumberAnimation { target: flash; property: "opacity"; from: 0.5; to: 0; duration: 300 }
          NumberAnimation { target: light; property: "opacity"; from: 1; to: 0.8; duration: 500 }
          NumberAnimation {
            target: pack
            property: "tear"
            to: 1
            duration: 600
            easing.type: Easing.OutQuad
          }
          NumberAnimation { target: set; property: "out"; to: 1; duration: 550; easing.type: Easing.OutCubic }
        }
        PauseAnimation { duration: 150 }
        ParallelAnimation {  // the pack sinks, and the cards move to their positions
          NumberAnimation {
            target: pack
            property: "squeeze"
            to: 1
            duration: 350
            easing.type: Easing.InQuad
          }
          NumberAnimation {
            target: set
            property: "out"
            to: 2
            duration: 500
            easing.type: Easing.InOutCubic
          }
        }
        ScriptAction { script: set.PopupFinished() }
      }
    }
  }
}
