import Contests
import Ui

ContestRewardPopup {
  Backdrop { anchors.fill: parent }
}
