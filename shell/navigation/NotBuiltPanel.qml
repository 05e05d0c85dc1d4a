import QtQuick
import Navigation
import Ui

NotBuiltView {
  id: view
  Column {
    anchors.centerIn: parent
    width: parent.width - 2 * Theme.margin
    spacing: 50
    CardFan { first: 3; width: 800; anchors.horizontalCenter: parent.horizontalCenter }
    Caption { text: view.feature + " OPENS SOON"; fontSize: Theme.title; anchors.horizontalCenter: parent.horizontalCenter }
    Label { text: "The crew is still polishing the floor."; color: Theme.dim; anchors.horizontalCenter: parent.horizontalCenter }
    Button { caption: "BACK HOME"; onClicked: view.GoHome(); anchors.horizontalCenter: parent.horizontalCenter }
  }
}
