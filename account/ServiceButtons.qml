import QtQuick
import Ui

// The other services with which one can sign in.
Column {
  id: services
  property alias appleButton: apple
  signal facebookChosen()
  signal googleChosen()
  signal appleChosen()
  spacing: 34

  Caption {
    anchors.horizontalCenter: parent.horizontalCenter
    text: "OR GO ON WITH"
    fontSize: Theme.note
    color: Theme.dim
  }
  Row {
    spacing: 30
    anchors.horizontalCenter: parent.horizontalCenter
    Button { caption: "FACEBOOK"; kind: Button.Secondary; width: 440; onClicked: services.facebookChosen() }
    Button { caption: "GOOGLE"; kind: Button.Secondary; width: 440; onClicked: services.googleChosen() }
    Button { id: apple; caption: "APPLE"; kind: Button.Secondary; width: 440; onClicked: services.appleChosen() }
  }
}
