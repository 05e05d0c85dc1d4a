import QtQuick
import Engine
import Home
import Ui

DealItem {
  id: deal
  icon: picture
  NumberAnimation on opacity { from: 0; to: 1; duration: 400 }
  ButtonBase {
    objectName: "home deal"
    anchors.fill: parent
    onClicked: deal.TapAction()
    OfferPlaceholder { visible: picture.sprite.isNull; title: deal.dealName }
    RemoteImageBehaviour { id: picture; anchors.fill: parent; fill: Picture.Crop; radius: Theme.radius }
  }
  Button {
    anchors { left: parent.left; bottom: parent.bottom; leftMargin: 78; bottomMargin: 54 }
    caption: deal.dealPriceText
    onClicked: deal.TapAction()
  }
}
