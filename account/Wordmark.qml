import QtQuick
import Ui

// The league's name, and what it is about.
Column {
  property string slogan
  property real size: 560
  spacing: size * 0.02
  Caption {
    anchors.horizontalCenter: parent.horizontalCenter
    fontSize: parent.size
    lineHeight: 0.8
    text: "ZKL"
  }
  Rectangle {
    anchors.horizontalCenter: parent.horizontalCenter
    width: parent.size * 1.2; height: Math.max(8, parent.size * 0.022)
    radius: height / 2
    color: Theme.gold
  }
  Caption {
    visible: text !== ""
    anchors.horizontalCenter: parent.horizontalCenter
    fontSize: parent.size * 0.12
    color: Theme.dim
    text: parent.slogan
  }
}
