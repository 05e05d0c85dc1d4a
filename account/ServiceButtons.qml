import QtQuick
import Ui

// The other services with which one can sign in.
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
    text: "OR GO ON WITH"
    fontSize: Theme.note
    color: Theme.dim
  }
  Row {
    spacing: 32
    anchors.horizontalCenter: parent.horizontalCenter
    Button { caption: "FACEBOOK"; kind: Button.Secondary; width: services.buttonWidth; onClicked: services.facebookChosen() }
    Button { caption: "GOOGLE"; kind: Button.Secondary; width: services.buttonWidth; onClicked: services.googleChosen() }
    Button { id: apple; caption: "APPLE"; kind: Button.Secondary; width: services.buttonWidth; onClicked: services.appleChosen() }
  }
}
