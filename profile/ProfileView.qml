import QtQuick
import Collection
import Profile
import Ui

ProfileView {
  id: view
  body: page
  profilePic: header.profilePic
  teamLogo: header.teamLogo
  achievementPanel: achievements
  achievementCellTrans: rows
  showcaseTable: showcase

  Item {
    id: page
    anchors.fill: parent
    ProfileHeader {
      id: header
      readonly property real share: (width - 40) / 5
      x: Theme.margin; y: Theme.margin
      width: parent.width - 2 * x
      isOwn: true
      playerNameText: view.playerNameText
      teamNameText: view.teamNameText
      onFaceTapped: view.OnProfilePicAction()
      onPencilTapped: view.OnEditAction()
      onTeamTapped: view.OnTeamAction()
      onInfoTapped: view.OnInfoButtonAction()
      ProfileNumber { width: header.share; caption: "COINS"; number: view.coinsCountText }
      ProfileNumber { width: header.share; caption: "CARDS"; number: view.cardsCountText }
      ProfileNumber { width: header.share; caption: "XP"; number: view.xpCountText }
      ProfileNumber { width: header.share; caption: "TRADES"; number: view.tradeCountText }
      ProfileNumber { width: header.share; caption: "BADGES"; number: view.achievementCountText }
    }
    TabRow {
      id: tabs
      anchors { top: header.bottom; topMargin: 44 }
      x: Theme.margin
      Tab {
        id: achievementTab
        caption: "ACHIEVEMENTS"
        isOn: true
        onClicked: view.AchievementsTabSelection()
      }
      Tab { id: showcaseTab; caption: "SHOWCASE"; onClicked: view.ShowcaseTabSelection() }
    }
    Item {
      anchors {
        top: tabs.bottom
        topMargin: 30
        bottom: parent.bottom
        left: parent.left
        right: parent.right
      }
      Item {
        visible: achievementTab.isOn
        anchors.fill: parent
        ScrollView {
          id: achievements
          anchors.fill: parent
          Column { id: rows }
        }
        EmptyState { visible: view.hasNoAchievements; text: "No achievements to show. Check back later!" }
      }
      ShowcaseRow {
        id: showcase
        visible: showcaseTab.isOn
        anchors.fill: parent
        emptyText: "Your showcase is empty. Open a card in your album and tap the star."
      }
    }
  }
}
