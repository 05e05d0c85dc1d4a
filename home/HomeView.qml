import QtQuick
import Engine
import Home
import Shell
import Ui

// The ACTIVITIES and REWARDS tabs fill the space between the user's profile and the offers. In a short
// window, the user has to scroll down to see the offers.
HomeView {
  id: view
  body: scroll
  profilePic: avatar
  teamLogo: logo
  homeMiddleSectionView: middle
  homeModulesController: middle.modules
  streakRow: middle.streak
  offers: offers
  animatorComponent: clips
  ScrollView {
    id: scroll
    anchors.fill: parent
    Column {
      x: Theme.margin
      width: scroll.width - 2 * Theme.margin
      topPadding: 30
      bottomPadding: 30
      spacing: 30

      Item {
        width: parent.width
        height: 180
        ButtonBase {
          objectName: "profile"
          width: parent.width - shortcuts.width - Theme.gap
          height: parent.height
          opacity: isPressed ? 0.6 : 1
          onClicked: view.OpenProfileView()
          Rectangle {
            id: avatarFrame
            width: 176; height: 176; radius: 88
            anchors.verticalCenter: parent.verticalCenter
            color: Theme.court
            border { color: Theme.gold; width: 8 }
            Picture {
              id: avatar
              source: "Images/Social/dummypic"
              fill: Picture.Crop
              radius: width / 2
              anchors { fill: parent; margins: 12 }
            }
            Chip {
              visible: Theme.isVIP
              objectName: "VIP badge"
              text: "VIP"
              tone: Theme.gold
              height: 56
              anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -10 }
            }
          }
          Column {
            x: 210
            width: parent.width - x
            anchors.verticalCenter: parent.verticalCenter
            Caption {
              color: Theme.head
              text: view.nickName || "WELCOME"
              width: parent.width; height: 104
              alignment: Qt.AlignVCenter
              fontSize: 96
              bestFit: true
              smallestSize: 60
            }
            Row {
              spacing: 16
              Picture { id: logo; width: 56; height: 56 }
              Label { text: view.team; color: Theme.dim; anchors.verticalCenter: parent.verticalCenter }
            }
          }
        }
        Row {
          id: shortcuts
          anchors { right: parent.right; verticalCenter: parent.verticalCenter }
          IconButton { objectName: "spin wheel"; icon: "wheel"; onClicked: view.LoadSpinWheel() }
          IconButton { objectName: "to the store"; icon: "store"; onClicked: view.OpenStore() }
        }
      }
      Item {
        width: parent.width
        height: 134
        Row {
          HomeFigure { id: cards; width: 200; count: view.cardsCount; caption: "CARDS" }
          HomeFigure { id: xp; width: 200; count: view.xpCount; caption: "XP" }
          HomeFigure { id: badges; width: 200; count: view.badgesCount; caption: "BADGES" }
        }
        Item {
          width: 742
          height: parent.height
          anchors.right: parent.right
          Caption {
            text: view.albumName + " ALBUM "
            color: Theme.dim
            fontSize: 56
            width: parent.width - percent.width
          }
          Caption { id: percent; text: view.percentage + "%"; fontSize: 56; anchors.right: parent.right }
          ProgressBar {
            y: 76
            width: parent.width
            height: 32
            value: view.percentage / 100
            Behavior on value { NumberAnimation { duration: 800; easing.type: Easing.OutCubic } }
          }
        }
      }
      HomeMiddleSection {
        id: middle
        width: parent.width
        height: Math.max(1200, view.height - 1051)
        onVideoTapped: view.OpenFreeCoins()
      }
      HomeOffers {
        id: offers
        width: parent.width; height: 580
        isInView: y + height / 2 < scroll.offset.y + scroll.height
      }
    }
  }

  component Bounce: SequentialAnimation {
    id: bounce
    property Item item
    NumberAnimation {
      target: bounce.item
      property: "scale"
      to: 1.15
      duration: 140
      easing.type: Easing.OutQuad
    }
    NumberAnimation {
      target: bounce.item
      property: "scale"
      to: 1
      duration: 260
      easing.type: Easing.OutBack
    }
  }
  Clips {
    id: clips
    Clip {
      name: "Launch"
      SequentialAnimation {
        Bounce { item: avatarFrame }
        Bounce { item: cards }
        Bounce { item: xp }
        Bounce { item: badges }
      }
    }
  }
}
