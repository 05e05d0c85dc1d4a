import Contests
import Ui

ContestCaptainSelection {
  Backdrop { anchors.fill: parent }
}
