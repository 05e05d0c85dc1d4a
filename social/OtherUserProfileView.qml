import QtQuick
import Collection
import Profile
import Social
import Ui

OtherUserProfileView {
  id: view
  profilePic: header.profilePic
  teamLogo: header.teamLogo
  showcaseTable: showcase
  tableView: table

  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  ProfileHeader {
    id: header
    readonly property real share: (width - 40) / 3
    x: Theme.margin; y: Theme.margin
    width: parent.width - 2 * x
    playerNameText: view.playerNameText
    teamNameText: view.teamNameText
    onInfoTapped: view.OnInfoButtonAction()
    ProfileNumber { width: header.share; caption: "CARDS"; number: view.cardsCountText }
    ProfileNumber { width: header.share; caption: "TRADES"; number: view.tradeCountText }
    ProfileNumber { width: header.share; caption: "BADGES"; number: view.achievementCountText }
  }
  Row {
    id: actions
    readonly property real share: (header.width - 2 * spacing) / 3
    anchors { top: header.bottom; topMargin: 36; left: header.left }
    spacing: 30
    Button { caption: view.followButtonText; width: actions.share; onClicked: view.FollowButtonAction() }
    Button {
      kind: Button.Secondary
      caption: "CHAT"
      width: actions.share
      onClicked: view.chatButtonAction()
    }
    Button {
      kind: Button.Secondary
      caption: "TRADE"
      width: actions.share
      onClicked: view.OnTradeButtonAction()
    }
  }
  TabRow {
    id: tabs
    anchors { top: actions.bottom; topMargin: 40; left: header.left }
    Tab { id: showcaseTab; caption: "SHOWCASE"; isOn: true; onClicked: view.ShowcaseButtonAction() }
    Tab { caption: "CARDS"; onClicked: view.UserAllCardsButtonAction() }
    Tab { caption: "WISHLIST"; onClicked: view.UserWishlistButtonAction() }
  }
  Item {
    anchors { top: tabs.bottom; topMargin: 20; bottom: parent.bottom; left: parent.left; right: parent.right }
    ShowcaseRow {
      id: showcase
      showcaseType: ShowcaseTableView.EOtherUser
      visible: showcaseTab.isOn
      anchors.fill: parent
      emptyText: "No cards in the showcase yet."
    }
    Item {
      visible: !showcaseTab.isOn
      anchors.fill: parent
      clip: true
      TableView {
        id: table
        anchors { fill: parent; leftMargin: 23; rightMargin: 23 }
        cell: "Prefabs/Album/SmallCardCell"
        fixedCol: 3
        cellWidth: 496
        cellHeight: 690
      }
      EmptyState { visible: table.isEmpty; text: "No cards here yet." }
    }
  }
}
