import QtQuick
import Collection
import Shell
import Ui

// Three carousels: the albums, the centered album's collections, and the centered collection's
// sub-collections.
CollectionView {
  id: view
  // Scales the pictures to fit the window's height. Any space left over is divided between the rows.
  readonly property real sizeFactor: Math.min(1.15, (height - 440) / 1460)
  readonly property real gap: (height - 440 - 1460 * sizeFactor) / 3
  albumTableView: albums
  collectionTableView: collections
  groupTableView: groups
  collectionNameText: collectionName
  groupNameText: groupName
  searchField: search
  groupsAnimator: clips
  onAlbumChanged: slideIn.restart()

  Carousel {
    id: albums
    visible: !search.visible
    width: parent.width
    height: 110
    cell: "Prefabs/Album/AlbumYearCell"
    cellWidth: 500
    sound: "collection_year_swipe"
  }
  InputField {
    id: search
    visible: false
    x: Theme.margin
    width: parent.width - x - 170
    height: 110
    placeholder: "Search collections"
    keepsKeys: true
    onTextChanged: view.OnSearchEnter()
    BackKey { onPressed: toggle.clicked() }
  }
  IconButton {
    id: toggle
    objectName: search.visible ? "close search" : "search"
    icon: search.visible ? "close" : "search"
    anchors { right: parent.right; rightMargin: 20; verticalCenter: search.verticalCenter }
    onClicked: {
      search.visible = !search.visible
      search.text = ""
      if (search.visible) search.Focus()
    }
  }

  Caption {
    id: collectionName
    y: 130 + view.gap
    x: Theme.margin
    width: parent.width - 2 * x
    height: 120
    alignment: Qt.AlignCenter
    bestFit: true
    fontSize: Theme.title
    color: Theme.head
    transform: [collectionOffset]
  }
  Carousel {
    id: collections
    anchors { top: collectionName.bottom; topMargin: 20 }
    width: parent.width
    height: 750 * view.sizeFactor
    cell: "Prefabs/Album/CollectionCell"
    readonly property int step: (height - 84) * 1.5 + 40
    cellWidth: step
    sideOpacity: 0.7
    transform: [collectionOffset]
    EmptyState {
      visible: collections.isEmpty
      text: search.text ? "No collections found." : "This album is empty."
    }
  }

  Caption {
    id: groupName
    anchors { top: collections.bottom; topMargin: 30 + view.gap }
    x: Theme.margin
    width: parent.width - 2 * x
    height: 90
    alignment: Qt.AlignCenter
    bestFit: true
    transform: [groupOffset]
  }
  Carousel {
    id: groups
    anchors { top: groupName.bottom; topMargin: 20 }
    width: parent.width
    height: 710 * view.sizeFactor
    cell: "Prefabs/Album/CollectionGroupCell"
    cellWidth: (height - 204) * 1.5 + 40
    sideOpacity: 0.7
    transform: [groupOffset]
    EmptyState {
      visible: groups.isEmpty && collections.middle >= 0
      text: "No cards here yet."
    }
  }
  Translate { id: collectionOffset }  // horizontal offset of the collection row during its slide-in animation
  NumberAnimation {
    id: slideIn
    target: collectionOffset
    property: "x"
    from: view.width
    to: 0
    duration: 300
    easing.type: Easing.OutQuad
  }
  Translate { id: groupOffset }  // horizontal offset of the sub-collection row during its slide animation
  MouseArea {  // blocks taps on sub-collections that are about to be replaced
    anchors.fill: groups
    visible: groupOffset.x < 0 || Math.abs(collections.offset.x - collections.middle * collections.step) > 2
  }
  Clips {
    id: clips
    Clip {
      name: "Open"  // the collections slide in, then the sub-collections
      SequentialAnimation {
        PropertyAction { target: groupOffset; property: "x"; value: view.width }
        ScriptAction { script: slideIn.restart() }
        PauseAnimation { duration: slideIn.duration }
        NumberAnimation {
          target: groupOffset
          property: "x"
          to: 0
          duration: 300
          easing.type: Easing.OutQuad
        }
      }
    }
    Clip {
      name: "Change"
      SequentialAnimation {
        NumberAnimation {
          target: groupOffset
          property: "x"
          to: -view.width
          duration: 200
          easing.type: Easing.InQuad
        }
        ScriptAction { script: view.ShowGroups() }
        NumberAnimation {
          target: groupOffset
          property: "x"
          from: view.width
          to: 0
          duration: 300
          easing.type: Easing.OutQuad
        }
      }
    }
  }
}
