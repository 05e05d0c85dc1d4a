pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Celebration
import Ui

// A full-screen celebration: the prize slams down in a burst of light, and the rewards that come with it fly
// to the level and the coin balance at the top. The prize is a child item, centered at 0, 0:
//   FeastStage { name: "COURT KINGS"; gifts: view.gifts; onClosed: … Picture { … } }
Item {
  id: feast
  property color tone: Theme.glow  // main color, to match the prize
  property color deep: Theme.court  // color of the background
  property var rays: ["white", Theme.glow, Theme.gold]
  property string cheer: "CONGRATULATIONS"
  property string before
  property string name
  property string after
  property string button: "OK"
  // Rewards, each with a `kind` ("coins", "xp" or empty), a `count`, a text (`words`) with %1 for the count,
  // and a `sprite`.
  property var gifts: []
  property int coins  // the user's balance, including these rewards
  // The user's level: its `number`, its `color`, and its progress before (`from`) and after (`to`) the
  // rewards.
  property var level: null
  property bool isReady: true  // set it to false until the prize has loaded
  default property alias thing: thing.data
  signal closed

  readonly property int coinsAt: gifts.findIndex(gift => gift.kind === "coins")
  readonly property int gain: coinsAt < 0 ? 0 : gifts[coinsAt].count
  readonly property int pointsAt: level ? gifts.findIndex(gift => gift.kind === "xp") : -1
  readonly property bool hasGifts: gifts.length > 0
  readonly property real unit: Math.min(1, height / 2731)
  property real fadeIn  // progress of the fade-in, 0 to 1; the same goes for the next two steps
  property real fall
  property real burst
  property bool isPaid: false
  property bool hasLanded: false
  anchors.fill: parent

  function land() {
    hasLanded = true;
    paper.burst();
  }
  function pay() {
    isPaid = true;
    const placeOf = number => frame.mapFromItem(presents.itemAt(number), presents.itemAt(number).width / 2, 120);
    if (coinsAt >= 0) coinFlight.fly(placeOf(coinsAt), 13);
    if (pointsAt >= 0) starFlight.fly(placeOf(pointsAt), 9);
  }
  NumberAnimation on fadeIn { from: 0; to: 1; duration: 250 }
  SequentialAnimation {
    running: feast.isReady
    NumberAnimation { target: feast; property: "fall"; from: 0; to: 1; duration: 320; easing.type: Easing.InCubic }
    ScriptAction { script: feast.land() }
    NumberAnimation { target: feast; property: "burst"; from: 0; to: 1; duration: 700; easing.type: Easing.OutCubic }
    ScriptAction { script: feast.pay() }
  }

  Scrim { color: "#04050d"; opacity: 0.97 * feast.fadeIn }
  Item {
    id: frame
    width: feast.width / feast.unit
    height: feast.height / feast.unit
    scale: feast.unit
    transformOrigin: Item.TopLeft

    Item {
      id: body
      width: 1536
      height: 2731
      anchors.centerIn: parent
      readonly property real heart: feast.hasGifts ? 1010 : 1180
      readonly property real low: feast.hasGifts ? 0 : 270

      Glow { x: 768 - width / 2; y: body.heart - width / 2; width: 4200; height: width; color: Qt.lighter(feast.deep, 1.9); opacity: feast.fadeIn }
      Rays {
        x: 768 - width / 2; y: body.heart - width / 2
        width: 3500; height: width
        scale: 0.25 + 0.75 * feast.burst
        opacity: feast.burst
        turns: true
        color: feast.tone
        colors: feast.rays
        count: 34
      }
      // Shock waves of the impact.
      Repeater {
        model: [{"far": 650, "wide": 8, "light": 0.5}, {"far": 820, "wide": 4, "light": 0.2}]
        Rectangle {
          required property var modelData
          width: 2 * modelData.far * (0.4 + 0.6 * feast.burst); height: width; radius: width / 2
          x: 768 - radius; y: body.heart - radius
          color: "transparent"
          border { color: "white"; width: modelData.wide + 50 * (1 - feast.burst) }
          opacity: feast.hasLanded ? modelData.light : 0
        }
      }
      Confetti {
        id: paper
        anchors.fill: parent
        from: Qt.point(768, body.heart)
        force: 1.3
        colors: feast.rays
        visible: feast.hasLanded
      }
      Item {
        id: thing
        x: 768; y: body.heart
        opacity: Math.min(1, 2 * feast.fall)
        scale: 2.6 - 1.6 * feast.fall + 0.07 * Math.sin(Math.PI * Math.min(1, 3 * feast.burst))
      }
      Stars { x: 768 - width / 2; y: body.heart - height / 2; width: 1380; height: 1300; size: 110; colors: ["white", Qt.lighter(feast.tone, 1.5)]; visible: feast.hasLanded }

      Rectangle {
        y: 1480
        x: (body.width - frame.width) / 2
        width: frame.width; height: (frame.height + body.height) / 2 - y
        opacity: feast.fadeIn
        gradient: Gradient {
          GradientStop { position: 0; color: "#0004050d" }
          GradientStop { position: 0.22; color: "#b004050d" }
          GradientStop { position: 1; color: "#f004050d" }
        }
      }
      Caption { text: feast.cheer; x: 143; y: 196; width: 1250; height: 230; alignment: Qt.AlignCenter; bestFit: true; fontSize: 206; opacity: feast.fadeIn; scale: 0.7 + 0.3 * feast.fadeIn }
      Caption { text: feast.before; x: 68; y: 1602 + body.low; width: 1400; alignment: Qt.AlignHCenter; fontSize: 68; color: Theme.soft; opacity: feast.fadeIn }
      Caption { text: feast.name; x: 98; y: 1680 + body.low; width: 1340; height: 200; alignment: Qt.AlignCenter; bestFit: true; fontSize: 190; color: Qt.lighter(feast.tone, 1.45); opacity: feast.fadeIn }
      Caption { text: feast.after; x: 68; y: 1872 + body.low; width: 1400; height: 90; alignment: Qt.AlignCenter; bestFit: true; fontSize: 76; color: Theme.soft; opacity: feast.fadeIn }

      Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 2010
        opacity: feast.fadeIn
        Repeater {
          id: presents
          model: feast.gifts
          Item {
            id: gift
            required property var modelData
            readonly property bool isCoins: modelData.kind === "coins"
            width: Math.min(640, 1440 / feast.gifts.length); height: 400
            Glow { x: parent.width / 2 - 330; y: -200; width: 660; height: 660; color: gift.isCoins ? Theme.gold : "#8a5cff"; opacity: 0.6 }
            CoinHeap { visible: gift.isCoins; stacks: 4; width: 400; height: 278; y: -10; anchors.horizontalCenter: parent.horizontalCenter }
            Picture { visible: !gift.isCoins; sprite: gift.modelData.sprite; width: 250; height: 250; y: 10; anchors.horizontalCenter: parent.horizontalCenter }
            CountingNumber {
              y: 276
              width: parent.width
              height: 124
              alignment: Qt.AlignCenter
              bestFit: true
              fontSize: 106
              lasting: 1300
              words: gift.modelData.words
              value: feast.isPaid ? gift.modelData.count : 0
              opacity: feast.isPaid ? 1 : 0
              color: gift.isCoins ? Theme.glow : Theme.ink
            }
          }
        }
      }
      Button { x: 418; y: 2480; width: 700; height: 140; caption: feast.button; isDefault: true; opacity: feast.fadeIn; onClicked: feast.closed() }
    }

    // The level and the coin balance, exactly where the top bar behind the celebration shows them.
    Item {
      visible: feast.pointsAt >= 0
      opacity: feast.fadeIn
      x: 158
      width: 560; height: Theme.topBarHeight
      Glow { x: 49 - width / 2; y: 83 - width / 2; width: 340; height: 340; color: badge.color }
      Rectangle {
        id: badge
        width: 98; height: 98; radius: 49
        anchors.verticalCenter: parent.verticalCenter
        color: feast.level?.color ?? Theme.green
        Caption { anchors.centerIn: parent; text: feast.level?.number ?? ""; fontSize: 58; color: Theme.night }
      }
      ProgressBar {
        x: 120
        width: 440; height: 28
        anchors.verticalCenter: parent.verticalCenter
        tone: badge.color
        value: (feast.isPaid ? feast.level?.to : feast.level?.from) ?? 0
        Behavior on value { NumberAnimation { duration: 1300 } }
      }
    }
    Rectangle {
      id: purse
      visible: feast.coinsAt >= 0
      opacity: feast.fadeIn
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
        lasting: feast.hasLanded ? 1500 : 0
        value: feast.coins - (feast.isPaid ? 0 : feast.gain)
      }
    }
    RewardFlight { id: coinFlight; anchors.fill: parent; to: Qt.point(purse.x + 48, Theme.topBarHeight / 2); bend: Qt.point(purse.x + 800, 1150) }
    RewardFlight { id: starFlight; isStars: true; anchors.fill: parent; to: Qt.point(207, Theme.topBarHeight / 2); bend: Qt.point(-520, 1150) }
  }
}
