import QtQuick
import Shell
import Ui

TutorialOverlay {
  id: overlay
  onBegun: (button, info, canSkip) => {
    skip.visible = canSkip
    hand.PointAt(button, info)
  }

  Spotlight { id: hand }
  Button {
    id: skip
    kind: Button.Secondary
    caption: "SKIP"
    anchors.centerIn: parent
    onClicked: overlay.SkipButtonAction()
  }
}
