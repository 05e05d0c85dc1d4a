import QtQuick
import Engine
import Store
import Ui

StorePackAnimationHandler {
  id: set
  readonly property bool hasGraphicsCard: GraphicsInfo.api !== GraphicsInfo.Software
  readonly property real cardWidth: Math.min(940, (height - 1180) / 1.4)
  readonly property point centre: Qt.point(width / 2, 520 + cardWidth * 0.7)
  readonly property color tone: front && front.rarity ? front.tone : front ? front.light : Theme.glow
  property bool isRevealing: false  // the pack has gone
  mCards: [one, two, three, four, five]
  swipeDirectionHelper: finger
  packAnimator: clips
  mBottomPanelAnimator: panelClips
  mTextRarityType: headline
  mTextUserCount: copies
  mTextGlobalCount: limit
  mTextRarityCount: serial

  component Slot: PackCard {
    id: slot
    readonly property bool isFront: set.front === slot
    pack: Qt.point(stand.x + stand.width / 2, stand.y + stand.height * 0.11)
    packWidth: stand.width
    centre: set.centre
    width: set.cardWidth
    drag: isFront && set.isReady ? finger.way : Qt.point(0, 0)
    out: set.out
    z: isFront || gone > 0 ? 10 : 5 - depth
    visible: false
    onCardSlideDownMid: set.OnMoveDownMid()
    onCardSlideDownCompleted: set.OnMoveDownCompleted()
  }
  property real out: 0

  Scrim { id: hall; color: Theme.abyss; opacity: 0 }
  Beams {
    id: light
    width: 3000
    height: width
    x: (set.width - width) / 2
    y: set.centre.y - height / 2
    color: set.isRevealing ? set.tone : Theme.glow
    opacity: 0
  }
  Item {
    id: cards
    anchors.fill: parent
    visible: false
    Slot { id: one }
    Slot { id: two }
    Slot { id: three }
    Slot { id: four }
    Slot { id: five }
  }
  Item {
    id: stand
    property real tear: 0
    property real shake: 0
    property real turn: 0
    property real squeeze: 0
    width: 760
    height: width * 1.4
    x: (set.width - width) / 2
    y: (set.height - height) * 0.48
    visible: squeeze < 1
    Loader {
      id: pack
      anchors.fill: parent
      source: "qrc:/qml/Store/Pack2D.qml"
      onLoaded: {
        item.bottomArt = Qt.binding(() => set.bottomArt);
        item.topArt = Qt.binding(() => set.topArt);
        for (const name of ["tear", "shake", "turn", "squeeze"]) item[name] = Qt.binding(() => stand[name]);
      }
    }
  }
  Rectangle {  // what cuts the strip off
    id: slash
    property real way: 0
    visible: way > 0 && way < 1
    x: stand.x - 300 + way * (stand.width + 300) - width / 2 + 150
    y: stand.y + stand.height * 0.107 - height / 2
    width: 700
    height: 14
    radius: 7
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: "#00ffffff" }
      GradientStop { position: 0.9; color: "#ffffff" }
      GradientStop { position: 1; color: "#ffe673" }
    }
  }
  Rectangle { id: flash; anchors.fill: parent; color: set.isRevealing ? set.tone : "white"; opacity: 0; visible: opacity > 0 }

  SwipeDirectionHelper {
    id: finger
    objectName: "card"
    enabled: set.isReady && !set.isOver
    x: set.centre.x - width / 2
    y: set.centre.y - height / 2
    width: set.cardWidth
    height: width * 1.4
    onTapped: set.TapAction()
    onSwiped: {
      hint.visible = false;
      set.SlideDown(way);
    }
  }

  Item {
    id: panel
    anchors.fill: parent
    visible: set.isReady
    Caption {
      id: headline
      anchors.horizontalCenter: parent.horizontalCenter
      y: 210
      width: 1400
      height: 270
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 250
      color: set.tone
    }
    component Fact: Row {
      property string name
      property alias value: value
      spacing: 16
      visible: value.text !== ""
      Caption { text: parent.name; fontSize: Theme.note; color: Theme.dim }
      Caption { id: value; fontSize: Theme.note }
    }
    Row {
      y: set.centre.y + set.cardWidth * 0.7 + 50
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: 60
      Row { spacing: 16; visible: serial.text !== ""; Caption { text: "SERIAL NUMBER"; fontSize: Theme.note; color: Theme.dim } Caption { id: serial; fontSize: Theme.note } }
      Row { spacing: 16; visible: limit.text !== ""; Caption { text: "PRINT RUN"; fontSize: Theme.note; color: Theme.dim } Caption { id: limit; fontSize: Theme.note } }
      Row { spacing: 16; visible: copies.text !== ""; Caption { text: "COPIES"; fontSize: Theme.note; color: Theme.dim } Caption { id: copies; fontSize: Theme.note } }
    }
    Row {  // one for each card; those that were seen keep their colour
      id: pips
      readonly property real pip: Math.min(110, 1200 / set.count - spacing)
      y: set.centre.y + set.cardWidth * 0.7 + 150
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: set.count > 10 ? 10 : 26
      Repeater {
        model: set.count
        Rectangle {
          required property int index
          readonly property bool isSeen: index < set.rarities.length
          readonly property bool isHere: index === set.rarities.length
          width: pips.pip
          height: width * 1.4
          radius: width * 0.1
          color: isSeen ? [Theme.silver, Theme.green, Theme.gold, Theme.cyan][set.rarities[index]] : Theme.court
          opacity: isSeen ? 0.6 : 1
          border { color: isHere ? Theme.gold : Theme.line; width: isHere ? 8 : 4 }
        }
      }
    }
    Label {
      id: hint
      y: pips.y + pips.height + 40
      anchors.horizontalCenter: parent.horizontalCenter
      text: "Tap to turn it over, swipe it away"
      color: Theme.dim
    }
  }
  Button {
    id: skip
    kind: Button.Quiet
    caption: "SKIP"
    visible: opacity > 0
    enabled: !set.isOver
    opacity: 0
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 90 }
    onClicked: set.CloseButtonAction()
  }

  Clips {
    id: panelClips
    Clip {
      name: "Base"
      ParallelAnimation {
        NumberAnimation { target: light; property: "opacity"; to: 0.45; duration: 250 }
        NumberAnimation { target: light; property: "scale"; to: 0.8; duration: 250 }
      }
    }
    Clip { name: "BaseLimited"; Announcement { strength: 0.15 } }
    Clip { name: "Rare"; Announcement { strength: 0.35 } }
    Clip { name: "SuperRare"; Announcement { strength: 0.8 } }
  }
  component Announcement: ParallelAnimation {
    property real strength
    NumberAnimation { target: flash; property: "opacity"; from: strength; to: 0; duration: 500 }
    NumberAnimation { target: light; property: "opacity"; from: 1; to: 0.8; duration: 600 }
    NumberAnimation { target: light; property: "scale"; from: 0.5; to: 1; duration: 600; easing.type: Easing.OutBack }
    NumberAnimation { target: headline; property: "scale"; from: 2.2; to: 1; duration: 320; easing.type: Easing.InQuad }
    NumberAnimation { target: headline; property: "opacity"; from: 0; to: 1; duration: 250 }
  }

  Clips {
    id: clips
    Clip {
      name: "Purchase"
      SequentialAnimation {
        ParallelAnimation {  // the hall goes dark, and the pack comes in
          NumberAnimation { target: hall; property: "opacity"; to: 1; duration: 350 }
          NumberAnimation { target: skip; property: "opacity"; to: 1; duration: 350 }
          NumberAnimation { target: stand; property: "scale"; from: 0.2; to: 1; duration: 700; easing.type: Easing.OutBack }
          NumberAnimation { target: stand; property: "opacity"; from: 0; to: 1; duration: 200 }
          NumberAnimation { target: stand; property: "turn"; from: -80; to: 12; duration: 900; easing.type: Easing.OutCubic }
          NumberAnimation { target: light; property: "opacity"; to: 0.25; duration: 900 }
        }
        NumberAnimation { target: stand; property: "turn"; to: 0; duration: 350; easing.type: Easing.InOutSine }
        ParallelAnimation {  // it shudders, more and more
          SequentialAnimation {
            Shudder { reach: 0.3 }
            Shudder { reach: 0.6 }
            Shudder { reach: 1 }
            Shudder { reach: 1 }
            NumberAnimation { target: stand; property: "shake"; to: 0; duration: 40 }
          }
          NumberAnimation { target: light; property: "opacity"; to: 0.5; duration: 600 }
        }
        ScriptAction { script: set.OnPlayPackCuttingSound() }
        NumberAnimation { target: slash; property: "way"; from: 0; to: 1; duration: 170 }
        ScriptAction { script: { cards.visible = true; set.OnCardsComeOut(); } }
        ParallelAnimation {  // light falls out, and the cards look out
          NumberAnimation { target: flash; property: "opacity"; from: 0.5; to: 0; duration: 300 }
          NumberAnimation { target: light; property: "opacity"; from: 1; to: 0.8; duration: 500 }
          NumberAnimation { target: stand; property: "tear"; to: 1; duration: 600; easing.type: Easing.OutQuad }
          NumberAnimation { target: set; property: "out"; to: 1; duration: 550; easing.type: Easing.OutCubic }
        }
        PauseAnimation { duration: 150 }
        ParallelAnimation {  // the pack sinks away below them
          NumberAnimation { target: stand; property: "squeeze"; to: 1; duration: 350; easing.type: Easing.InQuad }
          NumberAnimation { target: set; property: "out"; to: 2; duration: 500; easing.type: Easing.InOutCubic }
        }
        ScriptAction { script: { set.isRevealing = true; set.PopupFinished(); } }
      }
    }
  }
  component Shudder: SequentialAnimation {
    property real reach
    NumberAnimation { target: stand; property: "shake"; to: reach; duration: 40 }
    NumberAnimation { target: stand; property: "shake"; to: -reach; duration: 80 }
  }
}
