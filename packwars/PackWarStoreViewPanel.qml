import Packwars
import Ui

PackwarStoreView {
  Backdrop { anchors.fill: parent }
}
