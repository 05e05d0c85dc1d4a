import Contests
import Ui

ContestTeamCreation {
  Backdrop { anchors.fill: parent }
}
