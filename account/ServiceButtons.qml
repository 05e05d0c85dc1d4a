import QtQuick
import Ui

// Buttons for signing in with Facebook, Google or Apple.
Column {
  id: services
  property alias appleButton: apple
  readonly property real buttonWidth: apple.visible ? 461 : 706
  signal facebookChosen()
  signal googleChosen()
  signal appleChosen()
  spacing: 20

  Caption {
    anchors.horizontalCenter: parent.horizontalCenter
    text: "OR CONTINUE WITH"
    fontSize: Theme.note
    color: Theme.dim
  }
  Row {
    spacing: 32
    anchors.horizontalCenter: parent.horizontalCenter
    Button {
      caption: "FACEBOOK"
      kind: Button.Secondary
      width: services.buttonWidth
      onClicked: services.facebookChosen()
    }
    Button {
      caption: "GOOGLE"
      kind: Button.Secondary
      width: services.buttonWidth
      onClicked: services.googleChosen()
    }
    Button {
      id: apple
      caption: "APPLE"
      kind: Button.Secondary
      width: services.buttonWidth
      onClicked: services.appleChosen()
    }
  }
}
