import QtQuick
import Cardhunter
import Collection
import Shell
import Ui

CardHunterController {
  id: view
  uimanger: manager
  freeCovers: gift
  body: manager
  CardHunterUiManager {
    id: manager
    objectName: "UImanger"
    anchors.fill: parent
    stateParent: states
    landMarkIcon: venue.picture

    Item { id: states; anchors.fill: parent }
    Item {
      anchors.fill: parent
      visible: caught.active
      Backdrop { anchors.fill: parent }
      Caption { text: "MY CATCHES"; x: Theme.margin; y: 30; fontSize: Theme.title; color: Theme.head }
      Loader {
        id: caught
        anchors { fill: parent; topMargin: 160 }
        active: manager.currentstate === CardHunterUiManager.CardCollection
        sourceComponent: CardGrid {
          hint: "Search your catches"
          emptyText: "You haven't caught any cards yet."
        }
        onLoaded: manager.OnAllCardsAPICall(item)
      }
    }

    Item {
      anchors.fill: parent
      visible: manager.currentstate === CardHunterUiManager.Map
      Row {
        x: Theme.margin; y: 44
        spacing: 24
        CoverCounter {
          count: view.baseCovers
          isKnown: view.areCoversKnown
          onClicked: manager.SleevesCoverButtonAction()
        }
        CoverCounter {
          isHard: true
          count: view.insertCovers
          isKnown: view.areCoversKnown
          onClicked: manager.HardCoverButtonAction()
        }
      }
      FreeCovers { id: gift; anchors { right: menu.left; rightMargin: 20 } y: 44 }
      HuntMenu {
        id: menu
        anchors { right: parent.right; rightMargin: Theme.margin }
        y: 44
        isOpen: manager.isMenuOpen
        onToggled: manager.SetMenuView()
        onChosen: entry => {
          if (entry === 0) manager.Setstate(CardHunterUiManager.CardCollection)
          else if (entry === 1) manager.SleevesCoverButtonAction()
          else manager.HardCoverButtonAction()
        }
      }
      VenuePanel {
        id: venue
        isShown: manager.isVenueShown
        title: manager.venueTitleText
        details: manager.venueDetailsText
        distance: manager.venueDistance
        onClosed: manager.HideVenueView()
      }
      HuntToast {
        isShown: manager.isToastShown
        text: manager.toastMessage
        onClosed: manager.CloseToastMessage()
      }
    }
  }
  BackKey {
    sound: ""
    visible: manager.visible && manager.hasBackKey && !view.isCovered
    onPressed: manager.OnBackKey()
  }
}
