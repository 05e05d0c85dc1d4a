import QtQuick
import Engine
import Shell
import Social
import Ui

SocialView {
  id: view
  tabBarAnimationHandler: handler
  body: base
  TabBarAnimationHandler {
    id: handler
    readonly property bool isUserListOpen: currentTab <= SocialTab.Following
    tabs: [all, friends, followers, following, chats, forums]
    tabViews: [allPage, friendsPage, followersPage, followingPage, chatsPage, forumsPage]
  }
  ToggleGroup { id: tabGroup }
  Item {
    id: base
    anchors.fill: parent
    TabRow {
      x: Theme.margin; y: 20
      spacing: 84
      // Stays selected while any of the four user lists (all, friends, followers, following) is open.
      Tab {
        caption: "PLAYERS"
        isOn: handler.isUserListOpen
        onClicked: if (!handler.isUserListOpen) all.isOn = true
      }
      Tab {
        id: chats
        caption: "CHATS"
        group: tabGroup
        hitMargin: 56  // extends the tap area to the badge
        Badge { count: view.unreadMessageCount; x: parent.width + 4; y: 4 }
      }
      Tab { id: forums; caption: "FORUMS"; group: tabGroup }
    }
    Tappable {
      objectName: "chat guidelines"
      anchors { right: parent.right; rightMargin: Theme.margin }
      y: 20
      width: hint.visible ? hint.width : 114
      height: 114
      opacity: isPressed ? 0.6 : 1
      onClicked: view.ShowGuidelines()
      Icon {
        visible: !hint.visible
        name: "help"
        color: Theme.dim
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
      }
      Rectangle {
        id: hint
        visible: view.chatguidelinesTutorial
        width: rules.width + 70
        height: 84
        radius: 42
        color: Theme.glow
        anchors.verticalCenter: parent.verticalCenter
        Caption {
          id: rules
          anchors.centerIn: parent
          text: "HOUSE RULES"
          fontSize: Theme.note
          color: "#1b1206"
        }
      }
    }
    TabRow {
      visible: handler.isUserListOpen
      x: Theme.margin; y: 156
      spacing: 20
      SubTab { id: all; caption: "ALL"; group: tabGroup }
      SubTab { id: friends; caption: "FRIENDS"; group: tabGroup; count: isOn ? friendsPage.totalCount : -1 }
      SubTab {
        id: followers
        caption: "FOLLOWERS"
        group: tabGroup
        count: isOn ? followersPage.totalCount : -1
      }
      SubTab {
        id: following
        caption: "FOLLOWING"
        group: tabGroup
        count: isOn ? followingPage.totalCount : -1
      }
    }
    UserList {
      id: allPage
      openTab: handler.currentTab
      anchors.topMargin: 296
      currentTab: SocialTab.AllUsers
      emptyText: "Nobody's here yet."
    }
    UserList {
      id: friendsPage
      openTab: handler.currentTab
      anchors.topMargin: 296
      currentTab: SocialTab.Friends
      emptyText: "No friends yet. Follow players under ALL. Once they follow you back, you're friends."
    }
    UserList {
      id: followersPage
      openTab: handler.currentTab
      anchors.topMargin: 296
      currentTab: SocialTab.Followers
      emptyText: "No followers yet besides your friends."
    }
    UserList {
      id: followingPage
      openTab: handler.currentTab
      anchors.topMargin: 296
      currentTab: SocialTab.Following
      emptyText: "You aren't following anyone besides your friends."
    }
    ChatListViewController {
      id: chatsPage
      recentChatContent: table
      searchInputField: search
      anchors { fill: parent; topMargin: 160 }
      SearchField { id: search; placeholder: "Search chats" }
      TableView {
        id: table
        anchors { fill: parent; topMargin: search.height + 24 }
        cell: "Prefabs/Social/ChatListCell"
        cellHeight: 220
        clip: true
      }
      EmptyState {
        visible: table.isEmpty
        text: search.text.trim() ? "No chats found." : "No chats yet. Say hi to someone!"
      }
    }
    ForumList { id: forumsPage; anchors { fill: parent; topMargin: 160 } }
  }
}
