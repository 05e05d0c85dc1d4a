pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Store
import Ui

// The screen for earning free coins: two ways to earn them, a net with the unclaimed coins, and a button to
// claim them.
OfferwallView {
  id: view
  claimButton: claim
  net: net

  Rectangle {
    anchors.fill: parent
    clip: true
    gradient: Gradient {
      GradientStop { position: 0; color: "#08222f" }
      GradientStop { position: 0.5; color: "#0d4a5a" }
      GradientStop { position: 0.8; color: "#0a3242" }
      GradientStop { position: 1; color: "#061018" }
    }
    Rays {
      width: 2600; height: width
      anchors.horizontalCenter: parent.horizontalCenter
      y: parent.height * 0.67 - height / 2
      color: "#6680fff2"
      count: 18
    }
  }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  ScrollView {
    id: scroll
    anchors { fill: parent; bottomMargin: foot.height }
    clip: true
    Item {
      width: scroll.width
      height: Math.max(scroll.height, 1730)
      Caption { x: Theme.margin; y: 30; text: "FREE COINS"; fontSize: Theme.title; color: Theme.head }
      Label {
        x: Theme.margin; y: 160
        text: "Earn coins here, then claim them."
        fontSize: 50
        color: Theme.soft
      }
      CoinNet {
        id: net
        filled: Math.min(1, Math.sqrt(view.coins / 200))
        y: 1030
        height: Math.min(parent.height - y, 1150)
        width: height / 0.95
        anchors.horizontalCenter: parent.horizontalCenter
      }
      // Drawn in front of the net, so that the coins falling into it seem to come from behind these panels.
      Row {
        x: Theme.margin
        y: 254
        spacing: 36
        EarningOption {
          caption: "OFFERS"; note: "Complete an offer to earn coins"; action: "SEE OFFERS"
          upper: "#6a3fd0"; lower: "#1c1450"; light: "#c0ffe080"
          onChosen: view.ShowBanner()
          CoinGift { width: parent.width }
        }
        EarningOption {
          caption: "VIDEOS"; note: "Quick clips, quick coins"; action: "WATCH A VIDEO"
          upper: "#1f7fc0"; lower: "#0b1f4a"; light: "#c0a6eaff"
          onChosen: view.ShowVideo()
          VideoPreview { x: 58; y: 66 }
        }
      }
    }
  }
  Column {
    id: foot
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
    bottomPadding: 42
    CountingNumber {
      value: view.coins
      words: "%1 COINS"
      fontSize: 150
      color: view.coins ? Theme.glow : Theme.soft
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Button {
      id: claim
      width: 1000; height: 170
      fontSize: 90
      caption: "CLAIM"
      onClicked: view.ClaimOfferwallCoins()
    }
  }

  component EarningOption: Item {
    id: option
    property string caption
    property string note
    property string action
    property color upper
    property color lower
    property color light  // glow behind the picture
    default property alias art: picture.data
    signal chosen
    width: 704
    height: 900
    Rectangle {
      anchors.fill: parent
      radius: Theme.radius
      gradient: Gradient {
        GradientStop { position: 0; color: option.upper }
        GradientStop { position: 1; color: option.lower }
      }
      border { color: Qt.lighter(option.upper, 1.3); width: 4 }
    }
    Item {
      id: picture
      anchors { fill: parent; margins: 4 }
      clip: true
      Glow {
        color: option.light
        width: 800; height: width
        x: (parent.width - width) / 2; y: 270 - height / 2
      }
    }
    Caption { x: 40; y: 508; text: option.caption; fontSize: 120 }
    Label { x: 42; y: 634; width: 630; text: option.note; fontSize: 42; color: Theme.soft }
    Button {
      x: 36; y: 732
      width: 632
      caption: option.action
      kind: Button.Secondary
      onClicked: option.chosen()
    }
  }

  component VideoPreview: Rectangle {  // the picture of a video player
    width: 580; height: 380
    radius: 30
    color: Theme.abyss
    border { color: "#dff4ff"; width: 8 }
    Rectangle {
      anchors { fill: parent; margins: 16 }
      radius: 18
      clip: true
      gradient: Gradient {
        GradientStop { position: 0; color: "#ff9a5a" }
        GradientStop { position: 1; color: "#c62f6a" }
      }
      Stripes { anchors.fill: parent; opacity: 0.12; radius: 18 }
      CardFan { width: 470; y: 16; first: 6; anchors.horizontalCenter: parent.horizontalCenter }
    }
    Rectangle {
      width: 170; height: 170
      radius: 85
      anchors.centerIn: parent
      color: "#e6ffffff"
      Icon {
        name: "play"
        color: "#0b1f4a"
        anchors { fill: parent; margins: 40; leftMargin: 48; rightMargin: 32 }
      }
    }
    Rectangle {
      x: 40
      width: parent.width - 80; height: 12
      radius: 6
      anchors { bottom: parent.bottom; bottomMargin: 40 }
      color: "#90ffffff"
      Rectangle { width: 150; height: 12; radius: 6; color: Theme.glow }
    }
  }
}
