import QtQuick
import Cardhunter

CardHunterController {
  id: view
  uimanger: manager
  CardHunterUiManager {
    id: manager
    objectName: "UImanger"
    anchors.fill: parent
    stateParent: states
    Item { id: states; anchors.fill: parent }
    Component.onCompleted: Setstate(CardHunterUiManager.Map)
  }
}
