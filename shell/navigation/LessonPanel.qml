import QtQuick
import Navigation
import Ui

Lesson {
  id: lesson
  onBegun: (button, info, canSkip) => {
    skip.visible = canSkip
    hand.PointAt(button, info)
  }

  component Dark: Item { Scrim {} }
  Dark { width: parent.width; height: hand.target.top }
  Dark { y: hand.target.top; width: hand.target.left; height: hand.target.height }
  Dark { x: hand.target.right; y: hand.target.top; width: parent.width - x; height: hand.target.height }
  Dark { y: hand.target.bottom; width: parent.width; height: parent.height - y }

  PointingHand { id: hand }
  Button {
    id: skip
    kind: Button.Secondary
    caption: "SKIP"
    anchors.centerIn: parent
    onClicked: lesson.SkipButtonAction()
  }
}
