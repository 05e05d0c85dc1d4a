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
    readonly property real controlY: hand.target.top + hand.target.height / 2
    y: parent.height * (controlY < parent.height / 2 ? 0.8 : 0.2)
    spacing: Theme.gap
    Button { id: skip; kind: Button.Secondary; caption: "SKIP"; onClicked: tutorial.SkipButtonAction() }
    Button { id: next; onClicked: tutorial.NextButtonAction() }
  }
}
