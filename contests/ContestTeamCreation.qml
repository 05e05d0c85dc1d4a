import QtQuick
import Collection
import Contests
import Engine
import Ui

ContestTeamCreation {
  id: view
  haveCardsTableView: cards
  m_PositionScroll: ring
  budgetPanel: board
  nextArrow: next

  Rectangle { anchors.fill: parent; color: Theme.night }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }

  // Shrinks in short windows, so that at least one row of cards fits below the court.
  Item {
    id: court
    width: 1536; height: 1240
    x: (view.width - width) / 2
    scale: Math.max(0.6, Math.min(1, (view.height - 740) / height))
    transformOrigin: Item.Top
    ContestFloor { width: view.width / court.scale; height: parent.height; x: (parent.width - width) / 2 }
    ContestPositionScroll { id: ring; y: board.height; width: parent.width; height: parent.height - y }
    Scoreboard { id: board; view: view }
    IconButton { objectName: "info"; x: 30; y: 1070; icon: "info"; onClicked: view.ShowContestInfo() }
    // The button that opens the captain screen
    ButtonBase {
      id: next
      objectName: "next"
      x: 1305; y: 919
      width: 190; height: 190
      opacity: isPressed ? 0.6 : 1
      onClicked: view.CreateTeam()
      Glow {
        visible: view.lineUp.isReady
        anchors.centerIn: parent
        width: 380; height: 380
        color: Theme.gold
        opacity: 0.8
      }
      Rectangle {
        anchors.fill: parent
        radius: 95
        color: view.lineUp.isReady ? Theme.gold : "#c0101830"
        border { color: view.lineUp.isReady ? Theme.ink : Theme.dim; width: 6 }
        Icon {
          name: "next"
          stroke: 3
          color: view.lineUp.isReady ? Theme.night : Theme.dim
          anchors { fill: parent; margins: 46 }
        }
      }
      Caption {
        y: 195
        anchors.horizontalCenter: parent.horizontalCenter
        text: "CAPTAIN"
        fontSize: Theme.note
        color: view.lineUp.isReady ? Theme.ink : Theme.dim
      }
      SequentialAnimation on scale {
        running: view.lineUp.isReady && view.visible
        alwaysRunToEnd: true
        loops: Animation.Infinite
        NumberAnimation { to: 1.25; duration: 400; easing.type: Easing.InOutQuad }
        NumberAnimation { to: 1; duration: 400; easing.type: Easing.InOutQuad }
        PauseAnimation { duration: 200 }
      }
    }
  }

  ContestCardsTableView {
    id: cards
    list: list
    anchors { fill: parent; topMargin: court.height * court.scale }
    CardFlipper {
      anchors.fill: parent
      CardList {
        id: list
        anchors.fill: parent
        columns: 4
        searchRightSpace: filter.width + 24
        hint: "Search your cards"
      }
    }
    Button {
      id: filter
      readonly property CommonFilterAndSort panel: cards.filterHandler
      readonly property bool isOnlySorted: panel !== null && panel.filterText === ""
      x: parent.width - Theme.margin - width
      width: 360
      kind: Button.Secondary
      caption: isOnlySorted ? "SORT" : "FILTER"
      onClicked: isOnlySorted ? panel.ShowSort() : panel.ShowFilter()
      Rectangle {
        visible: filter.panel !== null && (filter.panel.isFilterApplied || filter.panel.isSortApplied)
        width: 24; height: 24
        radius: 12
        x: parent.width - 50; y: 24
        color: Theme.gold
      }
    }
  }
}
