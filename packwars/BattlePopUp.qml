import Packwars
import Ui

BattleSummeryPopUpView {
  Backdrop { anchors.fill: parent }
}
