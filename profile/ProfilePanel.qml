import QtQuick
import Collection
import Profile
import Ui

ProfileView {
  id: view
  body: page
  profilePic: header.profilePic
  teamLogo: header.teamLogo
  playerNameText: header.playerNameText
  teamNameText: header.teamNameText
  coinsCountText: coins.number
  cardsCountText: cards.number
  xpCountText: xp.number
  tradeCountText: trades.number
  achievementCountText: badges.number
  achievementPanel: achievements
  achievementCellTrans: rows
  noAchievementsObject: none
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
      onFaceTapped: view.OnProfilePicAction()
      onPencilTapped: view.OnEditAction()
      onTeamTapped: view.OnTeamAction()
      onInfoTapped: view.OnInfoButtonAction()
      ProfileNumber { id: coins; width: header.share; caption: "COINS" }
      ProfileNumber { id: cards; width: header.share; caption: "CARDS" }
      ProfileNumber { id: xp; width: header.share; caption: "XP" }
      ProfileNumber { id: trades; width: header.share; caption: "TRADES" }
      ProfileNumber { id: badges; width: header.share; caption: "BADGES" }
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
        EmptyState { id: none; visible: false; text: "No achievements to show. Check back later!" }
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
