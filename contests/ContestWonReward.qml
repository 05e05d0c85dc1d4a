pragma ComponentBehavior: Bound
import QtQuick
import Contests
import Celebration
import Ui

// The animation runs in this order: floodlights, laurel wreath, rank, cards from back to front, prize.
ContestWonReward {
  id: view
  readonly property bool hasPrize: noRewardsText === ""
  // Index into the color lists below: 0 for gold, 1 for silver, 2 for bronze, 3 for all other ranks
  readonly property int colorIndex: Math.max(0, Math.min(3, rank - 1))
  readonly property color lampColor: ["#ffcf70", "#e6edff", "#ffb27a", "#9db4ff"][colorIndex]
  readonly property color floorColor: ["#7a4314", "#46557d", "#6b3413", "#2a3a6a"][colorIndex]
  prize: prizes
  onHasPrizeChanged: if (hasPrize) celebration.restart()

  // Returns the position of a card as [center x, bottom y, width, rotation]. The captain is in front. The
  // other cards alternate between left and right, from front to back.
  function placeOf(index: int): var {
    const sides = [[350, 1800, 318, 5], [596, 1752, 276, 9], [268, 1480, 262, 3], [520, 1490, 250, 7]];
    // With four cards, there are two to the left of the captain but only one to the right, so shift them all
    // to the right to center the group.
    const middle = 768 + (count === 4 ? 112 : 0);
    if (!index) return [middle, 1846, 430, 0];
    const side = index % 2 ? -1 : 1, at = sides[Math.floor((index - 1) / 2)];
    return [middle + side * at[0], at[1], at[2], side * at[3]];
  }

  component Prize: ContestPrize {
    id: prize
    icon: picture
    width: 704; height: 420
    Rectangle {
      anchors.fill: parent
      radius: Theme.radius
      color: "#d0201206"
      border { color: view.lampColor; width: 4 }
    }
    CoinHeap {
      visible: prize.coins > 0
      width: 560; height: 300
      y: 10
      stacks: Math.max(1, Math.min(6, Math.round(2 * Math.log(prize.coins + 1) / Math.LN10 - 2)))
      anchors.horizontalCenter: parent.horizontalCenter
    }
    RemoteImageBehaviour {
      id: picture
      visible: !prize.coins
      width: 300; height: prize.isWrapped ? 420 : 260
      rotation: prize.isWrapped ? 10 : 0
      y: prize.isWrapped ? -110 : 30
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Caption {
      y: 312
      width: parent.width - 40
      x: 20
      height: 96
      bestFit: true
      alignment: Qt.AlignCenter
      text: prize.text
      fontSize: 82
      color: Theme.glow
    }
  }

  Dialog {
    visible: !view.hasPrize
    title: view.contestName
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: Theme.gap
      Caption {
        text: view.teamName
        color: Theme.dim
        fontSize: 62
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Wreath {
        visible: view.rank > 0
        rank: view.rank
        width: 420; height: 420
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Caption { width: parent.width; wrap: true; alignment: Qt.AlignHCenter; text: view.noRewardsText }
    }
  }

  Rectangle {
    visible: view.hasPrize
    anchors.fill: parent
    color: "#0c0704"
    MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
    Item {
      id: stage
      width: 1536; height: 2731
      anchors {
        horizontalCenter: parent.horizontalCenter
        bottom: parent.bottom
        bottomMargin: Math.max(0, (view.height - height) / 2)
      }
      transformOrigin: Item.Bottom
      // leaves room for the top bar with the coin balance
      scale: Math.min(1, (view.height - Theme.topBarHeight) / (height - 190))
      // from 0 to 3; turns on the left floodlight, then the right one, then the background
      property real lightProgress: 3
      property real wreathProgress: 1  // from 0 to 1 as the wreath appears
      property real rankProgress: 1  // from 0 to 1 as the rank drops into the wreath
      property real cardsShown: 10  // number of cards that have appeared
      property real prizeProgress: 1

      component Progress: NumberAnimation { target: stage; to: 1 }
      SequentialAnimation {
        id: celebration
        PropertyAction {
          target: stage
          properties: "lightProgress,wreathProgress,rankProgress,cardsShown,prizeProgress"
          value: 0
        }
        PauseAnimation { duration: 250 }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Lamps) }
        Progress { property: "lightProgress"; to: 3; duration: 600 }
        Progress { property: "wreathProgress"; duration: 350; easing.type: Easing.OutBack }
        Progress { property: "rankProgress"; duration: 240; easing.type: Easing.InQuad }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Number) }
        NumberAnimation {
          target: shake
          property: "y"
          from: 34
          to: 0
          duration: 380
          easing.type: Easing.OutElastic
        }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Cards) }
        Progress { property: "cardsShown"; from: 0; to: 10; duration: 1100 }
        Progress { property: "prizeProgress"; duration: 350; easing.type: Easing.OutBack }
        ScriptAction { script: view.OnAnimationStep(ContestWonReward.Prize) }
      }

      component Lamp: Floodlight {
        required property int number
        // from 0 (off) to 1 (fully on); the lamp flickers in between
        readonly property real on: Math.max(0, Math.min(1, stage.lightProgress - number))
        opacity: on < 1 ? on * Math.abs(Math.cos(on * 9)) : 1
        y: -60; width: 1100; height: 2100; color: view.lampColor; strength: 0.34
      }
      Item {
        id: background
        anchors.fill: parent
        opacity: Math.max(0, stage.lightProgress - 2)
        Rectangle {
          anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: parent.bottom
            bottomMargin: -stage.anchors.bottomMargin
          }
          width: view.width / stage.scale; height: view.height / stage.scale
          gradient: Gradient {
            GradientStop { position: 0; color: "#0c0704" }
            GradientStop { position: 0.45; color: Qt.darker(view.floorColor, 2.8) }
            GradientStop { position: 0.7; color: view.floorColor }
            GradientStop { position: 0.86; color: "#0b0806" }
          }
        }
        Rays {
          x: 768 - width / 2; y: 770 - height / 2
          width: 3000; height: width
          color: view.lampColor
          opacity: 0.34
          turns: true
        }
        Glow { x: 768 - 900; y: 770 - 900; width: 1800; height: 1800; color: view.lampColor; opacity: 0.6 }
        Ellipse {
          transformOrigin: Item.Center
          width: 1700
          x: 768 - width / 2; y: 1700 - width / 2
          heightRatio: 0.3
          color: Qt.alpha(view.lampColor, 0.2)
          border { color: "#a0ffffff"; width: 12 }
        }
      }
      Lamp { number: 0; x: 60 - width / 2; rotation: -24 }
      Lamp { number: 1; x: 1476 - width / 2; rotation: 24 }
      Item {
        id: shake
        width: parent.width; height: parent.height
        Caption {
          y: 214
          width: 1440; height: 140
          x: 48
          bestFit: true
          alignment: Qt.AlignCenter
          upperCase: true
          text: view.contestName
          fontSize: 128
        }
        Caption {
          y: 352
          anchors.horizontalCenter: parent.horizontalCenter
          text: view.teamName
          fontSize: 62
          color: Theme.soft
        }
        Wreath {
          x: 438; y: 440
          width: 660; height: 660
          rank: view.rank
          hasNumber: false
          scale: 0.5 + stage.wreathProgress / 2
          opacity: stage.wreathProgress
        }
        Wreath {
          x: 438; y: 440
          width: 660; height: 660
          rank: view.rank
          hasLeaves: false
          scale: 4 - 3 * stage.rankProgress
          opacity: stage.rankProgress
        }
      }
      Confetti {
        anchors.fill: parent
        from: Qt.point(768, 770)
        visible: view.rank < 4 && stage.rankProgress === 1
      }
      Repeater {
        model: view.hasPrize ? view.count : 0
        TeamCard {
          id: card
          required property int index
          readonly property var place: view.placeOf(index)
          readonly property int cardsBehind: view.count - 1 - index
          readonly property real progress: Math.max(0, Math.min(1, stage.cardsShown - cardsBehind))
          isCaptain: index === 0
          width: place[2]
          x: place[0] - width / 2
          y: place[1] - height + 260 * (1 - progress) * (1 - progress) - 40 * Math.sin(progress * Math.PI)
          z: 9 - index
          rotation: place[3]
          opacity: progress
          Component.onCompleted: view.Fill(card, index)
        }
      }
      ContestRewardItem {
        id: prizes
        reward1: first
        reward2: second
        x: 46; y: 1930
        width: 1444; height: 420
        opacity: stage.prizeProgress
        scale: 0.7 + 0.3 * stage.prizeProgress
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
