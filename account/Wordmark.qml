pragma ComponentBehavior: Bound
import QtQuick
import Ui

// The game's name, with a slogan below it.
Column {
  id: mark
  property string slogan
  property real size: 560
  spacing: size * 0.02

  component Line: Rectangle {
    anchors.verticalCenter: parent.verticalCenter
    width: mark.size * 0.34; height: Math.max(6, mark.size * 0.02)
    radius: height / 2
    color: Theme.gold
  }

  Caption {
    anchors.horizontalCenter: parent.horizontalCenter
    fontSize: parent.size
    lineHeight: 0.8
    height: parent.size * 0.84
    text: "ZKL"
  }
  Row {
    anchors.horizontalCenter: parent.horizontalCenter
    spacing: parent.size * 0.06
    Line {}
    Caption { text: "TOLM"; fontSize: mark.size * 0.24; lineHeight: 0.9; color: Theme.gold }
    Line {}
  }
  Caption {
    visible: text !== ""
    anchors.horizontalCenter: parent.horizontalCenter
    fontSize: parent.size * 0.12
    color: Theme.dim
    text: parent.slogan
  }
}
