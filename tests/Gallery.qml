import QtQuick
import Engine
import Celebration
import Ui

// Shows all widgets on one page, for visual inspection.
Backdrop {
  width: 1536
  height: 4960

  Column {
    x: Theme.margin
    y: Theme.margin
    spacing: 44
    width: parent.width - 2 * x

    Row {
      spacing: 30
      IconButton { icon: "back" }
      CoinIcon { anchors.verticalCenter: parent.verticalCenter }
      Caption { text: "24,350"; anchors.verticalCenter: parent.verticalCenter }
      IconButton { icon: "bell"; Badge { count: 7; anchors.right: parent.right } }
      ProgressBar {
        value: 0.4
        tone: Theme.gold
        width: 420; height: 28
        anchors.verticalCenter: parent.verticalCenter
      }
      Toggle { anchors.verticalCenter: parent.verticalCenter }
      Toggle { isOn: true; anchors.verticalCenter: parent.verticalCenter }
    }
    TabRow {
      Tab { caption: "PACKS"; isOn: true }
      Tab { caption: "BOXES" }
      Tab { caption: "VIP" }
      Tab { caption: "COINS" }
      Tab { caption: "DEALS"; enabled: false }
    }
    Label {
      text: "5 cards, one <color=#F99D30>rare</color> or <B>better</B>, and a very long line that ends in dots at the edge"
      width: parent.width
    }
    Label {
      text: "5 cards, one <color=#F99D30>rare</color> or <size=70>BIG</size>, and a very long line that goes on below the first one"
      wrap: true
      width: parent.width
    }
    Row {
      spacing: Theme.gap
      Button { caption: "PROCEED"; objectName: "proceed" }
      Button { caption: "CANCEL"; kind: Button.Secondary }
      Button { caption: "SOLD OUT"; enabled: false }
    }
    Row {
      spacing: Theme.gap
      Button { caption: "CONTINUE WITH YOUR EMAIL ADDRESS"; width: 560; kind: Button.Secondary }
      Button { objectName: "priced"; caption: "1,800" }
    }
    Row {
      spacing: 50
      CardFace { width: 324; sample: 0; marks: ["×3"] }
      CardFace { width: 324; sample: 1; isMissing: true; marks: ["heart-full", "NEW"] }
      CardFace { width: 324; sample: 4; marks: ["trade", "lock", "star-full", "play", "×12"] }
      CardFace { width: 324; sample: 2 }
    }
    Row {
      spacing: 50
      PackFace {}
      PackFace { title: "RIM ROYALTY"; upper: "#c62f45"; lower: "#5d0f24" }
      Column {
        spacing: 30
        InputField { width: 740; placeholder: "Nickname"; hasError: true; text: "Tom" }
        InputField { width: 740; placeholder: "Password"; isMasked: true }
        Row {
          spacing: 24
          Chip { text: "Live"; tone: Theme.red }
          Chip { text: "Locked" }
          Chip { text: "VIP"; tone: Theme.gold }
        }
      }
    }
    ProgressBar { value: 0.62; caption: "62 %  •  186 / 300"; width: 700 }
    Item {
      width: parent.width; height: dialog.height
      Dialog {
        id: dialog
        title: "Buy pack"
        isClosable: true
        Caption {
          text: "NAME : <color=#00E5FF>RIM ROYALTY</color>\nQUANTITY : <color=#00E5FF>2</color>\nCOST : <color=#00E5FF>1,800 COINS</color>"
          fontSize: 68
        }
        buttons: [
          Button { caption: "CANCEL"; kind: Button.Secondary; width: 560 },
          Button { caption: "PROCEED"; width: 560 }
        ]
      }
    }
    Row {
      spacing: 40
      Spinner {}
      PageDots { count: 5; current: 2; anchors.verticalCenter: parent.verticalCenter }
      TextArea { width: 800; height: 200; text: "Several lines\nare written\nhere\nand the last one is seen" }
    }
    Row {
      spacing: 20
      Repeater {
        model: ["Social/dummypic", "RewardIcons/XP_Reward", "RewardIcons/Coin_Reward",
                "RewardIcons/Pack_Reward", "RewardIcons/Box_Reward", "RewardIcons/Covers_Reward",
                "HomeModules/3", "HomeModules/4", "HomeModules/6", "HomeModules/12"]
        Picture {
          required property string modelData
          source: "Images/" + modelData
          width: 124; height: 124
          radius: 62
        }
      }
    }
    Grid {
      columns: 17
      spacing: 14
      Repeater {
        model: ["home", "store", "album", "trade", "social", "user", "bell", "back", "next", "up", "down",
                "menu", "settings", "info", "help", "search", "filter", "sort", "close", "check", "plus",
                "minus", "chat", "send", "lock", "heart", "heart-full", "star", "star-full", "spark", "clock",
                "calendar", "play", "pause", "refresh", "edit", "trash", "share", "camera", "picture", "eye",
                "gift", "trophy", "ball", "cards", "pack", "box", "swords", "hammer", "map", "pin", "sound",
                "silent", "news", "quest", "wheel", "player"]
        Icon { required property string modelData; name: modelData; color: Theme.soft }
      }
    }
    Row {
      spacing: 20
      Repeater {
        model: 6
        CoinHeap { required property int index; stacks: index + 1; width: 220; height: 200 }
      }
    }
  }

  // Celebration effects, as they look about half a second after they start.
  Rectangle {
    y: 3860
    width: parent.width
    height: 1100
    color: Theme.abyss
    clip: true
    Rays {
      anchors.centerIn: prize
      width: 2400; height: width
      color: "#38cfff"
      colors: ["white", "#38d6ff", "#8a5cff", "#ff6bd6", Theme.glow, "#4a7dff"]
    }
    Confetti { anchors.fill: parent; from: Qt.point(width / 2, 500) }
    Icon { id: prize; name: "trophy"; width: 360; height: 360; x: 588; y: 320 }
    Stars { anchors { fill: prize; margins: -160 } }
    CoinHeap { id: heap; x: 1000; y: 800 }
    CountingNumber {
      objectName: "counting"
      words: "%1 COINS"
      color: Theme.glow
      anchors { right: heap.left; rightMargin: 40; bottom: heap.bottom }
    }
    Flight {
      objectName: "flight"
      anchors.fill: parent
      thing: Component { CoinIcon {} }
      to: Qt.point(1200, 60)
      bend: Qt.point(1750, 500)
      spread: 20
      growth: 0.8
      turns: 1.5
      itemDuration: 700
    }
  }
}
