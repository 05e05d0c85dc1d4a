import Contests
import Ui

MultiContestManager {
  Backdrop { anchors.fill: parent }
}
