import QtQuick
import Contests
import Engine
import Celebration
import Ui

MultiContestCell {
  id: row
  readonly property bool isLive: time === "LIVE"
  standing: team
  prizePack: pack.picture
  banner_icon: banner
  team_icon: logo

  component InfoItem: ButtonBase {
    id: infoItem
    property alias icon: symbol.name
    property alias text: label.text
    property alias iconColor: symbol.color
    property alias textColor: label.color
    width: 66 + label.width
    height: 64
    hitMargin: 20
    opacity: isPressed ? 0.6 : 1
    Icon {
      id: symbol
      width: 50; height: 50
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      id: label
      x: 66
      color: Theme.soft
      fontSize: 54
      anchors.verticalCenter: parent.verticalCenter
    }
  }

  // The banner is hidden behind the row until the user taps the arrow at the edge.
  RemoteImageBehaviour {
    id: banner
    visible: front.x < 0
    x: Theme.margin; width: 1444; height: 520
    radius: Theme.radius
    fill: Picture.Crop
    Tappable { anchors.fill: parent; onClicked: row.EnterContest() }
  }
  Item {
    id: front
    x: row.isBannerShown ? -1410 : 0  // keeps the arrow visible at the left edge
    width: row.width
    height: row.height
    Behavior on x { enabled: row.hasBanner; NumberAnimation { duration: 500; easing.type: Easing.OutCubic } }

    Tappable {
      id: card
      x: Theme.margin
      width: 1444; height: 520
      scale: isPressed ? 0.985 : 1
      onClicked: row.EnterContest()

      ContestBackground { anchors.fill: parent; style: row.style; isLive: team.visible && row.isLive }
      Row {
        id: header
        x: 44; y: 30; spacing: 26
        function spaceFor(item: Item): real { return item.visible ? item.width + spacing : 0; }
        Picture {
          id: logo
          visible: row.style === MultiContestCell.Silver
          width: 90; height: 90
          anchors.verticalCenter: parent.verticalCenter
        }
        Caption {
          id: name
          text: row.name
          fontSize: 112
          // leaves room for the pack, or for the cards of the user's team
          readonly property real headerWidth: team.visible ? 710 : 1040
          width: Math.min(implicitWidth, headerWidth - header.spaceFor(logo) - header.spaceFor(live) -
                                         header.spaceFor(vip))
        }
        Chip {
          id: live
          visible: row.isLive
          text: row.time
          tone: Theme.red
          anchors.verticalCenter: parent.verticalCenter
        }
        Chip {
          id: vip
          visible: row.style === MultiContestCell.Gold
          text: "VIP"
          tone: Theme.gold
          anchors.verticalCenter: parent.verticalCenter
        }
      }
      Row {
        x: 44; y: 168; spacing: 36
        InfoItem {
          icon: "ball"
          iconColor: Theme.gold
          text: row.games
          onClicked: row.OnGamesButtonAction()
        }
        InfoItem {
          visible: row.seats !== ""
          enabled: false
          icon: "social"
          text: row.seats
          textColor: row.isFull && row.isOpen ? Theme.red : Theme.soft
        }
        Chip { visible: !row.isOpen && !row.isLive; text: row.time; height: 64 }
        IconButton {
          visible: row.hasChat
          icon: "chat"
          objectName: "chat"
          color: Theme.gold
          iconSize: 58
          width: 64; height: 64
          hitMargin: 26
          onClicked: row.OnChatButtonAction()
        }
      }

      // Entry fee and prizes
      Item {
        visible: !team.visible
        anchors.fill: parent
        PackFace { id: pack; visible: row.hasPack; x: 1168; y: 30; width: 222; rotation: 10 }
        CoinHeap { x: 810; y: 144; width: 320; height: 200 }
        Button {
          visible: !confirm.visible && !row.isJoined
          enabled: row.isOpen && !row.isFull
          x: 44; y: 350
          width: 390
          caption: row.fee
          onClicked: row.EnterContest()
          CoinIcon {
            visible: row.isForCoins
            x: 66
            opacity: parent.enabled ? 1 : 0.5
            border.color: "#b4620a"
            anchors.verticalCenter: parent.verticalCenter
          }
        }
        Button {
          id: confirm
          visible: row.hasPaidSeat
          enabled: row.isOpen
          x: 44; y: 350
          width: 390
          caption: "CONFIRM TEAM"
          onClicked: row.isJoined ? row.CreateTeam() : row.EnterContest()
        }
        Rectangle {
          visible: row.isJoined && !confirm.visible
          x: 44; y: 366
          width: 92; height: 92
          radius: 46
          color: Theme.green
          Icon { name: "check"; color: Theme.night; stroke: 3.6; anchors { fill: parent; margins: 20 } }
        }
        Caption { visible: row.isJoined && !confirm.visible; x: 158; y: 366; text: "JOINED"; fontSize: 84 }
        Icon { visible: row.isOpen; name: "clock"; color: Theme.soft; x: 478; y: 380; width: 66; height: 66 }
        Caption {
          visible: row.isOpen
          x: 562; y: 362
          text: row.time
          color: row.isUrgent ? Theme.red : Theme.ink
          fontSize: 92
        }
        ButtonBase {
          x: parent.width - width - 50; y: 350
          width: 132 + prize.width
          height: 126
          opacity: isPressed ? 0.6 : 1
          onClicked: row.RewardButtonAction()
          Wreath { rank: 1; width: 112; height: 112; anchors.verticalCenter: parent.verticalCenter }
          Caption {
            id: prize
            x: 132
            text: row.prize
            color: Theme.glow
            width: Math.min(implicitWidth, 420)
            fontSize: text.length > 10 ? 66 : 88
            anchors.verticalCenter: parent.verticalCenter
          }
        }
      }

      // The user's best team
      ContestStanding {
        id: team
        visible: false
        anchors.fill: parent
        cards: [captain, second, third]
        TeamCard { id: second; width: 256; x: 800; y: 132; rotation: -12 }
        TeamCard { id: third; width: 256; x: 1124; y: 132; rotation: 12 }
        TeamCard { id: captain; width: 296; x: 942; y: 66; isCaptain: true }
        Wreath { x: 46; y: 242; width: 230; height: 230; rank: team.rank }
        Caption { x: 320; y: 262; text: team.points; fontSize: 118 }
        Caption { x: 322; y: 390; text: team.team; fontSize: 54; color: Theme.soft }
      }
    }
    ButtonBase {
      id: arrow
      objectName: "banner"
      visible: row.hasBanner
      x: card.x + card.width - width
      y: 150
      width: 76; height: 220
      hitMargin: 20
      onClicked: row.SlideBanner()
      Rectangle { anchors.fill: parent; radius: 30; color: Theme.night; opacity: 0.75 }
      Icon {
        name: row.isBannerShown ? "next" : "back"
        anchors.centerIn: parent
        width: 60; height: 60
        SequentialAnimation on opacity {
          running: arrow.visible
          loops: Animation.Infinite
          NumberAnimation { to: 0.4; duration: 800 }
          NumberAnimation { to: 1; duration: 800 }
          PauseAnimation { duration: 400 }
        }
      }
    }
  }
}
