import QtQuick
import Engine
import Home
import Navigation
import Ui

HomeView {
  id: view
  profilePic: face
  teamLogo: logo
  homeMiddleSectionView: middle
  homeModulesController: modules
  packTimerHandler: pack
  streakRow: streak
  offers: offers
  ScrollView {
    id: scroll
    anchors.fill: parent
    Column {
      x: Theme.margin
      width: scroll.width - 2 * Theme.margin
      topPadding: 30
      bottomPadding: 40
      spacing: Theme.gap

      Item {
        width: parent.width
        height: 180
        ButtonBase {
          id: profile
          objectName: "profile"
          width: parent.width - wheel.width - Theme.gap
          height: parent.height
          opacity: isPressed ? 0.6 : 1
          onClicked: view.OpenProfileView()
          Rectangle {
            width: 170; height: 170; radius: 85
            anchors.verticalCenter: parent.verticalCenter
            color: Theme.court
            border { color: Theme.gold; width: 8 }
            Picture { id: face; source: "Images/Social/dummypic"; fill: Picture.Crop; radius: width / 2; anchors { fill: parent; margins: 12 } }
          }
          Column {
            x: 210
            width: parent.width - x
            anchors.verticalCenter: parent.verticalCenter
            Caption { text: view.nickName || "WELCOME"; fontSize: 96; width: parent.width }
            Row {
              spacing: 16
              Picture { id: logo; width: 50; height: 50 }
              Label { text: view.team + "  •  " + view.cardsCount + " cards"; color: Theme.dim }
            }
          }
        }
        IconButton { id: wheel; objectName: "spin wheel"; icon: "wheel"; anchors { right: parent.right; verticalCenter: parent.verticalCenter } onClicked: view.LoadSpinWheel() }
      }
      HomeMiddleSectionView {
        id: middle
        activityPanel: activities
        rewardsPanel: rewards
        width: parent.width
        height: 1000
        TabRow {
          Tab { caption: "ACTIVITIES"; isOn: !middle.isRewardsTab; onClicked: middle.OnActivitiesTab() }
          Tab { caption: "REWARDS"; isOn: middle.isRewardsTab; onClicked: middle.OnRewardsTab() }
        }
        Item {
          id: activities
          visible: !middle.isRewardsTab
          anchors { fill: parent; topMargin: 140 }
          ModuleStrip { id: modules; anchors.fill: parent }
        }
        Item {
          id: rewards
          visible: middle.isRewardsTab
          anchors { fill: parent; topMargin: 140 }
          Row {
            id: gifts
            spacing: Theme.gap
            readonly property real each: (parent.width - 2 * spacing) / 3
            DailyCoinsTile { width: gifts.each }
            FreePackTile { id: pack; width: gifts.each }
          }
          StreakWeek { id: streak; width: parent.width; anchors.bottom: parent.bottom }
        }
      }
      HomeOffers { id: offers; width: parent.width; height: 560 }
    }
  }
}
