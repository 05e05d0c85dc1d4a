import Contests
import Ui

ContestDetailsView {
  Backdrop { anchors.fill: parent }
}
