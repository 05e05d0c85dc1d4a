import Contests
import Ui

ContestGamesPopup {
  Backdrop { anchors.fill: parent }
}
