import QtQuick
import Engine
import Home
import Ui

BannerItem {
  id: banner
  banner_icon: picture
  ButtonBase {
    objectName: "banner"
    anchors.fill: parent
    sound: "deal_banner_tap"
    opacity: isPressed ? 0.8 : 1
    onClicked: banner.TapAction()
    OfferPlaceholder { visible: picture.sprite.isNull; title: "SEE WHAT'S NEW" }
    RemoteImageBehaviour { id: picture; anchors.fill: parent; fill: Picture.Crop; radius: Theme.radius }
  }
}
