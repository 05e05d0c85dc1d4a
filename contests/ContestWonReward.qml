pragma ComponentBehavior: Bound
import QtQuick
import Contests
import Celebration
import Ui

// The animation runs in this order: floodlights, laurel wreath, rank, cards from back to front, prize.
ContestWonReward {
  id: view
  readonly property bool isFeast: noRewardsText === ""
  // Index in the lists of colors below: 0 for gold, 1 for silver, 2 for bronze, 3 for all other ranks
  readonly property int metal: Math.max(0, Math.min(3, rank - 1))
  readonly property color lamp: ["#ffcf70", "#e6edff", "#ffb27a", "#9db4ff"][metal]
  readonly property color floor: ["#7a4314", "#46557d", "#6b3413", "#2a3a6a"][metal]
  prize: prizes
  onIsFeastChanged: if (isFeast) feast.restart()

  // Returns where a card stands, as [center, bottom, width, rotation]. The captain is in front, and the
  // others alternate between left and right, from front to back.
  function spot(index: int): var {
    const sides = [[350, 1800, 318, 5], [596, 1752, 276, 9], [268, 1480, 262, 3], [520, 1490, 250, 7]];
    const middle = 768 + (count === 4 ? 112 : 0);  // moves four cards sideways, because one side has more
    if (!index) return [middle, 1846, 430, 0];
    const side = index % 2 ? -1 : 1, at = sides[Math.floor((index - 1) / 2)];
    return [middle + side * at[0], at[1], at[2], side * at[3]];
  }

  component Prize: ContestPrize {
    id: prize
    icon: picture
    width: 704; height: 420
    Rectangle { anchors.fill: parent; radius: Theme.radius; color: "#d0201206"; border { color: view.lamp; width: 4 } }
    CoinHeap { visible: prize.coins > 0; width: 560; height: 300; y: 10; stacks: Math.max(1, Math.min(6, Math.round(2 * Math.log(prize.coins + 1) / Math.LN10 - 2))); anchors.horizontalCenter: parent.horizontalCenter }
    RemoteImageBehaviour { id: picture; visible: !prize.coins; width: 300; height: prize.isWrapped ? 420 : 260; rotation: prize.isWrapped ? 10 : 0; y: prize.isWrapped ? -110 : 30; anchors.horizontalCenter: parent.horizontalCenter }
    Caption { y: 312; width: parent.width - 40; x: 20; height: 96; bestFit: true; alignment: Qt.AlignCenter; text: prize.text; fontSize: 82; color: Theme.glow }
  }

  Scrim { visible: !view.isFeast; onTapped: view.OnCancelAction() }
  AlertFrame {
    visible: !view.isFeast
    anchors.centerIn: parent
    title: view.contestName
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: Theme.gap
      Caption { text: view.teamName; color: Theme.dim; fontSize: 62; anchors.horizontalCenter: parent.horizontalCenter }
      Wreath { visible: view.rank > 0; rank: view.rank; width: 420; height: 420; anchors.horizontalCenter: parent.horizontalCenter }
      Caption { width: parent.width; wrap: true; alignment: Qt.AlignHCenter; text: view.noRewardsText }
    }
  }

  Rectangle {
    visible: view.isFeast
    anchors.fill: parent
    color: "#0c0704"
    MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
    Item {
      id: stage
      width: 1536; height: 2731
      anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Math.max(0, (view.height - height) / 2) }
      transformOrigin: Item.Bottom
      // leaves room for the coin balance
      scale: Math.min(1, (view.height - Theme.topBarHeight) / (height - 190))
      property real light: 3  // 0 to 1: left floodlight, to 2: right one, to 3: background
      property real leaves: 1  // the wreath appears; from 0 to 1
      property real fall: 1  // the rank drops into the wreath; from 0 to 1
      property real march: 10  // increases by 1 for each card that appears
      property real gift: 1

      SequentialAnimation {
        id: feast
        PropertyAction { target: stage; properties: "light,leaves,fall,march,gift"; value: 0 }
        PauseAnimation { duration: 250 }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Lamps) }
        NumberAnimation { target: stage; property: "light"; to: 3; duration: 600 }
        NumberAnimation { target: stage; property: "leaves"; to: 1; duration: 350; easing.type: Easing.OutBack }
        NumberAnimation { target: stage; property: "fall"; to: 1; duration: 240; easing.type: Easing.InQuad }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Number) }
        NumberAnimation { target: shake; property: "y"; from: 34; to: 0; duration: 380; easing.type: Easing.OutElastic }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Cards) }
        NumberAnimation { target: stage; property: "march"; from: 0; to: 10; duration: 1100 }
        NumberAnimation { target: stage; property: "gift"; to: 1; duration: 350; easing.type: Easing.OutBack }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Prize) }
      }

      component Lamp: Floodlight {
        required property int number
        // Flickers while it is being switched on.
        readonly property real on: Math.max(0, Math.min(1, stage.light - number))
        opacity: on < 1 ? on * Math.abs(Math.cos(on * 9)) : 1
        y: -60; width: 1100; height: 2100; color: view.lamp; strength: 0.34
      }
      Item {
        id: hall
        anchors.fill: parent
        opacity: Math.max(0, stage.light - 2)
        Rectangle {
          anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -stage.anchors.bottomMargin }
          width: view.width / stage.scale; height: view.height / stage.scale
          gradient: Gradient {
            GradientStop { position: 0; color: "#0c0704" }
            GradientStop { position: 0.45; color: Qt.darker(view.floor, 2.8) }
            GradientStop { position: 0.7; color: view.floor }
            GradientStop { position: 0.86; color: "#0b0806" }
          }
        }
        Rays { x: 768 - width / 2; y: 770 - height / 2; width: 3000; height: width; color: view.lamp; opacity: 0.34; turns: true }
        Glow { x: 768 - 900; y: 770 - 900; width: 1800; height: 1800; color: view.lamp; opacity: 0.6 }
        Ellipse { transformOrigin: Item.Center; width: 1700; x: 768 - width / 2; y: 1700 - width / 2; flat: 0.3; color: Qt.alpha(view.lamp, 0.2); border { color: "#a0ffffff"; width: 12 } }
      }
      Lamp { number: 0; x: 60 - width / 2; rotation: -24 }
      Lamp { number: 1; x: 1476 - width / 2; rotation: 24 }
      Item {
        id: shake
        width: parent.width; height: parent.height
        Caption { y: 214; width: 1440; height: 140; x: 48; bestFit: true; alignment: Qt.AlignCenter; upperCase: true; text: view.contestName; fontSize: 128 }
        Caption { y: 352; anchors.horizontalCenter: parent.horizontalCenter; text: view.teamName; fontSize: 62; color: Theme.soft }
        Wreath { x: 438; y: 440; width: 660; height: 660; rank: view.rank; hasNumber: false; scale: 0.5 + stage.leaves / 2; opacity: stage.leaves }
        Wreath { x: 438; y: 440; width: 660; height: 660; rank: view.rank; hasLeaves: false; scale: 4 - 3 * stage.fall; opacity: stage.fall }
      }
      Confetti { anchors.fill: parent; from: Qt.point(768, 770); visible: view.rank < 4 && stage.fall === 1 }
      Repeater {
        model: view.isFeast ? view.count : 0
        TeamCard {
          id: card
          required property int index
          readonly property var place: view.spot(index)
          readonly property real way: Math.max(0, Math.min(1, stage.march - (view.count - 1 - index)))
          isCaptain: index === 0
          width: place[2]
          x: place[0] - width / 2
          y: place[1] - height + 260 * (1 - way) * (1 - way) - 40 * Math.sin(way * Math.PI)
          z: 9 - index
          rotation: place[3]
          opacity: way
          Component.onCompleted: view.Fill(card, index)
        }
      }
      ContestRewardItem {
        id: prizes
        reward1: first
        reward2: second
        x: 46; y: 1930
        width: 1444; height: 420
        opacity: stage.gift
        scale: 0.7 + 0.3 * stage.gift
        Row {
          anchors.horizontalCenter: parent.horizontalCenter
          spacing: 36
          Prize { id: first }
          Prize { id: second }
        }
      }
      Button { x: 418; y: 2450; width: 700; caption: "DONE"; onClicked: view.OnCancelAction() }
    }
  }
}
