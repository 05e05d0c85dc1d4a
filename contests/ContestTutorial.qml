import Contests
import Ui

ContestTutorial {
  Backdrop { anchors.fill: parent }
}
