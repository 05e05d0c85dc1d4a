import QtQuick
import Engine
import Navigation
import Social
import Ui

SocialView {
  id: view
  tabBarAnimationHandler: handler
  basePanel: base
  TabBarAnimationHandler {
    id: handler
    tabs: [all, friends, followers, following, chats, forums]
    tabViews: [allPage, friendsPage, followersPage, followingPage, chatsPage, forumsPage]
  }
  Item {
    id: base
    anchors.fill: parent
    TabRow {
      x: Theme.margin; y: 20
      spacing: 34
      Tab { id: all; caption: "ALL" }
      Tab { id: friends; caption: "FRIENDS" }
      Tab { id: followers; caption: "FANS" }
      Tab { id: following; caption: "IDOLS" }
      Tab { id: chats; caption: "CHATS" }
      Tab { id: forums; caption: "FORUMS" }
    }
    UserList { id: allPage; currentTab: 0; emptyText: "Nobody is here yet." }
    UserList { id: friendsPage; currentTab: 1; emptyText: "You have no friends yet." }
    UserList { id: followersPage; currentTab: 2; emptyText: "Nobody follows you yet." }
    UserList { id: followingPage; currentTab: 3; emptyText: "You follow nobody yet." }
    ChatListViewController {
      id: chatsPage
      recentChatContent: table
      searchInputField: search
      noDataObject: none
      anchors { fill: parent; topMargin: 160 }
      InputField { id: search; x: Theme.margin; width: parent.width - 2 * x; placeholder: "Search chats" }
      TableView { id: table; anchors { fill: parent; topMargin: search.height + 24 } cell: "Prefabs/Social/RecentChatRow"; cellHeight: 220; clip: true }
      EmptyNote { id: none; visible: false; text: search.text.trim() ? "You have talked to nobody of that name." : "You haven't talked to anybody yet." }
    }
    ForumSelection {
      id: forumsPage
      anchors { fill: parent; topMargin: 160 }
      Column {
        x: Theme.margin
        spacing: Theme.gap
        Button { caption: "GENERAL"; onClicked: forumsPage.TapAction("tolmGroup", caption) }
        Button { caption: "TRADE"; onClicked: forumsPage.TapAction("tolmTradeGroup", caption) }
      }
    }
  }
}
