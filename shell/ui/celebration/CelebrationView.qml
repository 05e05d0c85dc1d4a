pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Celebration
import Ui

// A full-screen celebration: the prize slams down in a burst of light, and its rewards fly up to the level
// and the coin balance. Pass the prize as a child item, centered at (0, 0):
//   CelebrationView { name: "RIM ROYALTY"; gifts: view.gifts; onClosed: … Picture { … } }
Item {
  id: celebration
  property color tone: Theme.glow  // main color, to match the prize
  property color deep: Theme.court  // background color
  property var rays: ["white", Theme.glow, Theme.gold]
  property string cheer: "CONGRATULATIONS"
  property string before
  property string name
  property string after
  property string button: "OK"
  // The rewards. Each has a `kind` ("coins", "xp" or empty), a `count`, a caption (`words`) in which %1
  // stands for the count, and a `sprite`.
  property var gifts: []
  property int coins  // the user's coin balance, including the rewards
  // The user's level: its `number`, the colors of the badge (`color`) and the XP bar (`fillColor`), and the
  // progress (0 to 1) before (`from`) and after (`to`) the rewards.
  property var level: null
  property bool isReady: true  // starts the animation; set it to false while the prize is loading
  default property alias prize: prize.data
  signal closed

  readonly property int coinsIndex: gifts.findIndex(gift => gift.kind === "coins")
  readonly property int coinsGained: coinsIndex < 0 ? 0 : gifts[coinsIndex].count
  readonly property int xpIndex: level ? gifts.findIndex(gift => gift.kind === "xp") : -1
  readonly property bool hasGifts: gifts.length > 0
  readonly property real unit: Math.min(1, height / 2731)
  // progress of the fade-in, the prize's fall and the burst of light, each from 0 to 1
  property real fadeIn
  property real fall
  property real burst
  property bool areRewardsDelivered: false
  property bool hasLanded: false
  anchors.fill: parent

  function land() {
    hasLanded = true;
    confetti.burst();
  }
  function deliverRewards() {
    areRewardsDelivered = true;
    if (coinsIndex >= 0) coinFlight.fly(positionOf(coinsIndex), 13);
    if (xpIndex >= 0) starFlight.fly(positionOf(xpIndex), 9);
  }
  // Returns the position of a reward's picture.
  function positionOf(index: int): point {
    const item = rewardItems.itemAt(index);
    return frame.mapFromItem(item, item.width / 2, 120);
  }
  NumberAnimation on fadeIn { from: 0; to: 1; duration: 250 }
  SequentialAnimation {
    running: celebration.isReady
    NumberAnimation {
      target: celebration
      property: "fall"
      from: 0
      to: 1
      duration: 320
      easing.type: Easing.InCubic
    }
    ScriptAction { script: celebration.land() }
    NumberAnimation {
      target: celebration
      property: "burst"
      from: 0
      to: 1
      duration: 700
      easing.type: Easing.OutCubic
    }
    ScriptAction { script: celebration.deliverRewards() }
  }

  Scrim { color: "#04050d"; opacity: 0.97 * celebration.fadeIn }
  Item {
    id: frame
    width: celebration.width / celebration.unit
    height: celebration.height / celebration.unit
    scale: celebration.unit
    transformOrigin: Item.TopLeft

    Item {
      id: body
      width: 1536
      height: 2731
      anchors.centerIn: parent
      readonly property real prizeY: celebration.hasGifts ? 1010 : 1180
      readonly property real textOffset: celebration.hasGifts ? 0 : 270

      Glow {
        x: 768 - width / 2; y: body.prizeY - width / 2
        width: 4200; height: width
        color: Qt.lighter(celebration.deep, 1.9)
        opacity: celebration.fadeIn
      }
      Rays {
        x: 768 - width / 2; y: body.prizeY - width / 2
        width: 3500; height: width
        scale: 0.25 + 0.75 * celebration.burst
        opacity: celebration.burst
        turns: true
        color: celebration.tone
        colors: celebration.rays
        count: 34
      }
      // Shock waves that spread when the prize lands.
      Repeater {
        model: [
          {"radius": 650, "thickness": 8, "strength": 0.5},
          {"radius": 820, "thickness": 4, "strength": 0.2}
        ]
        Rectangle {
          required property var modelData
          width: 2 * modelData.radius * (0.4 + 0.6 * celebration.burst); height: width; radius: width / 2
          x: 768 - radius; y: body.prizeY - radius
          color: "transparent"
          border { color: "white"; width: modelData.thickness + 50 * (1 - celebration.burst) }
          opacity: celebration.hasLanded ? modelData.strength : 0
        }
      }
      Confetti {
        id: confetti
        anchors.fill: parent
        from: Qt.point(768, body.prizeY)
        force: 1.3
        colors: celebration.rays
        visible: celebration.hasLanded
      }
      Item {
        id: prize
        x: 768; y: body.prizeY
        opacity: Math.min(1, 2 * celebration.fall)
        scale: 2.6 - 1.6 * celebration.fall + 0.07 * Math.sin(Math.PI * Math.min(1, 3 * celebration.burst))
      }
      Stars {
        x: 768 - width / 2; y: body.prizeY - height / 2
        width: 1380; height: 1300
        size: 110
        colors: ["white", Qt.lighter(celebration.tone, 1.5)]
        visible: celebration.hasLanded
      }

      Rectangle {
        y: 1480
        x: (body.width - frame.width) / 2
        width: frame.width; height: (frame.height + body.height) / 2 - y
        opacity: celebration.fadeIn
        gradient: Gradient {
          GradientStop { position: 0; color: "#0004050d" }
          GradientStop { position: 0.22; color: "#b004050d" }
          GradientStop { position: 1; color: "#f004050d" }
        }
      }
      Caption {
        text: celebration.cheer
        x: 143; y: 196
        width: 1250; height: 230
        alignment: Qt.AlignCenter
        bestFit: true
        fontSize: 206
        opacity: celebration.fadeIn
        scale: 0.7 + 0.3 * celebration.fadeIn
      }
      Caption {
        text: celebration.before
        x: 68; y: 1602 + body.textOffset
        width: 1400
        alignment: Qt.AlignHCenter
        fontSize: 68
        color: Theme.soft
        opacity: celebration.fadeIn
      }
      Caption {
        text: celebration.name
        x: 98; y: 1680 + body.textOffset
        width: 1340; height: 200
        alignment: Qt.AlignCenter
        bestFit: true
        fontSize: 190
        color: Qt.lighter(celebration.tone, 1.45)
        opacity: celebration.fadeIn
      }
      Caption {
        text: celebration.after
        x: 68; y: 1872 + body.textOffset
        width: 1400; height: 90
        alignment: Qt.AlignCenter
        bestFit: true
        fontSize: 76
        color: Theme.soft
        opacity: celebration.fadeIn
      }

      Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 2010
        opacity: celebration.fadeIn
        Repeater {
          id: rewardItems
          model: celebration.gifts
          CelebrationReward {
            width: Math.min(640, 1440 / celebration.gifts.length); height: 400
            isDelivered: celebration.areRewardsDelivered
          }
        }
      }
      Button {
        x: 418; y: 2480
        width: 700; height: 140
        caption: celebration.button
        isDefault: true
        opacity: celebration.fadeIn
        onClicked: celebration.closed()
      }
    }

    // Copies of the top bar's level and coin balance, in the same positions, because the celebration covers
    // the top bar.
    Item {
      visible: celebration.xpIndex >= 0
      opacity: celebration.fadeIn
      x: 158
      width: 560; height: Theme.topBarHeight
      Glow { x: 49 - width / 2; y: 83 - width / 2; width: 340; height: 340; color: badge.color }
      Rectangle {
        id: badge
        width: 98; height: 98; radius: 49
        anchors.verticalCenter: parent.verticalCenter
        color: celebration.level?.color ?? Theme.green
        Caption {
          anchors.centerIn: parent
          text: celebration.level?.number ?? ""
          fontSize: 58
          color: Theme.night
        }
      }
      ProgressBar {
        x: 120
        width: 440; height: 28
        anchors.verticalCenter: parent.verticalCenter
        tone: celebration.level?.fillColor ?? Theme.green
        value: (celebration.areRewardsDelivered ? celebration.level?.to : celebration.level?.from) ?? 0
        Behavior on value { enabled: celebration.hasLanded; NumberAnimation { duration: 1300 } }
      }
    }
    Rectangle {
      id: coinBalance
      visible: celebration.coinsIndex >= 0
      opacity: celebration.fadeIn
      width: 400; height: 98; radius: 49
      y: (Theme.topBarHeight - height) / 2
      anchors { right: parent.right; rightMargin: 152 }
      color: Theme.court
      border { color: Theme.glow; width: 6 }
      Glow { anchors.centerIn: parent; width: 640; height: 380; color: Theme.glow; opacity: 0.5; z: -1 }
      CoinIcon { x: 14; anchors.verticalCenter: parent.verticalCenter }
      CountingNumber {
        x: 106
        anchors.verticalCenter: parent.verticalCenter
        fontSize: 62
        color: Theme.glow
        lasting: celebration.hasLanded ? 1500 : 0
        value: celebration.coins - (celebration.areRewardsDelivered ? 0 : celebration.coinsGained)
      }
    }
    RewardFlight {
      id: coinFlight
      anchors.fill: parent
      to: Qt.point(coinBalance.x + 48, Theme.topBarHeight / 2)
      bend: Qt.point(coinBalance.x + 800, 1150)
    }
    RewardFlight {
      id: starFlight
      isStars: true
      anchors.fill: parent
      to: Qt.point(207, Theme.topBarHeight / 2)
      bend: Qt.point(-520, 1150)
    }
  }
}
