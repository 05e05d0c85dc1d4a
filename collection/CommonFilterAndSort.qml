import QtQuick
import Collection
import Engine
import Shell
import Ui

CommonFilterAndSort {
  id: panel
  teams: teams
  albums: albums
  collections: collections
  subCollections: subCollections
  positions: positions
  lockKinds: lockKinds
  tradeStatuses: tradeStatuses
  sortOptions: [byNew, byMultiplier, byDuplicates, byPrice, byTime]
  filterButton: filterButton
  filterTab: filterTab
  sortTab: sortTab

  component HeaderButton: ButtonBase {
    id: button
    property bool isApplied: false
    property alias icon: shape.name
    readonly property color textColor: isApplied ? Theme.gold : Theme.ink
    visible: caption !== ""
    sound: ""
    height: 114
    opacity: isPressed ? 0.6 : 1
    Panel {
      anchors.fill: parent
      radius: 28
      border { color: button.isApplied ? Theme.gold : Theme.line; width: button.isApplied ? 5 : 3 }
    }
    Row {
      anchors.centerIn: parent
      spacing: 24
      Icon {
        id: shape
        width: 56; height: 56
        anchors.verticalCenter: parent.verticalCenter
        color: button.textColor
      }
      Caption { text: button.caption; fontSize: Theme.action; color: button.textColor }
      Rectangle {
        visible: button.isApplied
        width: 24; height: 24
        radius: 12
        anchors.verticalCenter: parent.verticalCenter
        color: Theme.gold
      }
    }
  }

  Rectangle {
    id: header
    visible: panel.hasHeader && !panel.isShowing
    anchors.bottom: parent.bottom
    width: parent.width; height: Theme.filterBarHeight
    readonly property real rowWidth: width - 2 * Theme.margin
    readonly property real buttonWidth: panel.filterText && panel.sortText ? (rowWidth - Theme.gap) / 2
                                                                           : rowWidth
    color: Theme.night
    Row {
      anchors.centerIn: parent
      spacing: Theme.gap
      HeaderButton {
        id: filterButton
        width: header.buttonWidth
        caption: panel.filterText
        icon: "filter"
        isApplied: panel.isFilterApplied
        sound: "button_tap"
        onClicked: panel.ShowFilter()
      }
      HeaderButton {
        width: header.buttonWidth
        caption: panel.sortText
        icon: "sort"
        isApplied: panel.isSortApplied
        onClicked: panel.ShowSort()
      }
    }
  }

  BackKey {
    anchors.fill: parent
    visible: panel.isShowing
    sound: ""
    onPressed: panel.MoveFilter()
    Scrim { anchors.topMargin: -1000; onTapped: panel.MoveFilter() }  // also covers the tabs above the list
  }
  Item {
    property real visibleFraction: panel.isShowing ? 1 : 0  // 0 if the panel is closed, 1 if it is fully open
    Behavior on visibleFraction { NumberAnimation { duration: 250; easing.type: Easing.OutCubic } }
    visible: visibleFraction > 0
    width: parent.width
    height: Math.min(parent.height - 60, 1700)
    y: parent.height - visibleFraction * height

    Panel { anchors { fill: parent; bottomMargin: -Theme.radius } color: Theme.night }
    MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }

    TabRow {
      x: Theme.margin; y: 16
      Tab { id: filterTab; visible: panel.filterText; caption: "FILTERS"; sound: "button_tap" }
      Tab { id: sortTab; visible: panel.sortText; caption: "SORT BY" }
    }
    IconButton {
      icon: "close"
      sound: ""
      y: 8
      anchors { right: parent.right; rightMargin: 16 }
      onClicked: panel.MoveFilter()
    }

    Item {
      id: body
      y: 146
      width: parent.width
      height: footer.y - y
      Rectangle { width: parent.width; height: 3; color: Theme.line }

      Item {
        visible: filterTab.isOn
        anchors { fill: parent; topMargin: 3 }
        Column {
          id: tabs
          property ToggleGroup group: ToggleGroup {}
          width: 450
          FilterTab { id: teamTab; group: tabs.group; list: teams; caption: "TEAM" }
          FilterTab { id: albumTab; group: tabs.group; list: albums; caption: "ALBUM" }
          FilterTab {
            id: collectionTab
            group: tabs.group
            list: collections
            caption: "COLLECTION"
            disabledHint: "Pick an album"
            enabled: !albums.isOptional || albums.isAnySelected
          }
          FilterTab {
            id: subCollectionTab
            group: tabs.group
            list: subCollections
            caption: "SUB-COLLECTION"
            disabledHint: "Pick a collection"
            enabled: collections.isAnySelected
          }
          FilterTab { id: positionTab; group: tabs.group; list: positions; caption: "POSITION" }
          FilterTab { id: lockTab; group: tabs.group; list: lockKinds; caption: "LOCKED FOR" }
          FilterTab { id: tradeTab; group: tabs.group; list: tradeStatuses; caption: "STATUS" }
        }
        Rectangle { x: tabs.width; width: 3; height: parent.height; color: Theme.line }
        Item {
          anchors { fill: parent; leftMargin: tabs.width + 3; topMargin: 12 }
          FilterList { id: teams; tabButton: teamTab; isMultiSelectEnabled: true; hasLogos: true }
          FilterList { id: albums; tabButton: albumTab }
          FilterList {
            id: collections
            tabButton: collectionTab
            emptyText: "This album has no collections yet."
          }
          FilterList {
            id: subCollections
            tabButton: subCollectionTab
            isMultiSelectEnabled: true
            hasSelectAll: true
            emptyText: "This collection is empty."
          }
          FilterList { id: positions; tabButton: positionTab; isMultiSelectEnabled: true }
          FilterList { id: lockKinds; tabButton: lockTab; isMultiSelectEnabled: true }
          FilterList { id: tradeStatuses; tabButton: tradeTab }
        }
      }

      Column {
        visible: sortTab.isOn
        x: Theme.margin; y: Theme.gap
        width: parent.width - 2 * x
        spacing: Theme.gap
        FilterSortOption {
          id: byNew
          title: "NEW"
          sortByValue: 0
          lowFirst: "OLDEST FIRST"
          highFirst: "NEWEST FIRST"
        }
        FilterSortOption { id: byMultiplier; title: "MULTIPLIER"; sortByValue: 2 }
        FilterSortOption {
          id: byDuplicates
          title: "DUPLICATES"
          sortByValue: 4
          lowFirst: "FEWEST FIRST"
          highFirst: "MOST FIRST"
        }
        FilterSortOption { id: byPrice; title: "PRICE"; sortByValue: 0 }
        FilterSortOption {
          id: byTime
          title: "TIME REMAINING"
          sortByValue: 1
          lowFirst: "SHORTEST FIRST"
          highFirst: "LONGEST FIRST"
        }
      }
    }

    Item {
      id: footer
      width: parent.width; height: 190
      anchors.bottom: parent.bottom
      Rectangle { width: parent.width; height: 3; color: Theme.line }
      Row {
        anchors.centerIn: parent
        spacing: Theme.gap
        Button { width: 450; kind: Button.Secondary; caption: "RESET"; onClicked: panel.ResetFilter() }
        Button {
          width: 954
          caption: "APPLY"
          sound: ""
          isDefault: true
          enabled: !panel.needsSubCollection || subCollections.isAnySelected
          onClicked: panel.ApplyFilter()
        }
      }
    }
  }
}
