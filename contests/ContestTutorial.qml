import QtQuick
import Contests
import Ui

ContestTutorial {
  id: tutorial
  onStepShown: (control, hint, isLast, canSkip) => {
    hand.PointAt(control, hint)
    next.caption = isLast ? "GOT IT" : "NEXT"
    skip.visible = canSkip
  }

  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Spotlight { id: hand }
  // Puts the buttons in the opposite half of the screen from the control being explained, so that they don't
  // cover it.
  Row {
    anchors.horizontalCenter: parent.horizontalCenter
    y: hand.target.top + hand.target.height / 2 < parent.height / 2 ? parent.height * 0.8 : parent.height * 0.2
    spacing: Theme.gap
    Button { id: skip; kind: Button.Secondary; caption: "SKIP"; onClicked: tutorial.SkipButtonAction() }
    Button { id: next; onClicked: tutorial.NextButtonAction() }
  }
}
