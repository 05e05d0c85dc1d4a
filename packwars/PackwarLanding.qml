import Packwars
import Ui

PackwarUserbattleView {
  id: landing
  Button { anchors.centerIn: parent; width: 900; caption: "START PACK BATTLE"; onClicked: landing.OnStartTapAction() }
}
