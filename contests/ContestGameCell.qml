import QtQuick
import Contests
import Engine
import Ui

ContestGameCell {
  id: row
  homeLogo: home
  awayLogo: away
  width: parent?.width ?? 0
  height: 230

  function colorOf(points: real, opponentPoints: real): color {
    return points > opponentPoints ? Theme.green : points < opponentPoints ? Theme.red : Theme.ink;
  }
  component Name: Caption {
    wrap: true
    maximumLineCount: 3
    fontSize: 50
    lineHeight: 0.85
    anchors.verticalCenter: parent.verticalCenter
  }
  component Points: Caption { width: 150; y: 60; fontSize: 96 }

  Rectangle { width: parent.width; height: 3; color: Theme.line }
  Picture { id: home; width: 150; height: 150; anchors.verticalCenter: parent.verticalCenter }
  Name {
    anchors { left: home.right; leftMargin: 24; right: parent.horizontalCenter; rightMargin: 190 }
    text: row.homeName
  }
  Name {
    anchors { right: away.left; rightMargin: 24; left: parent.horizontalCenter; leftMargin: 190 }
    text: row.awayName
    alignment: Qt.AlignRight
  }
  Picture {
    id: away
    width: 150; height: 150
    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
  }

  Caption {
    id: separator
    text: row.isScheduled ? "VS" : ":"
    y: row.isScheduled ? 40 : 56
    fontSize: 96
    color: Theme.dim
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Points {
    visible: !row.isScheduled
    text: row.homePoints
    color: row.colorOf(row.homePoints, row.awayPoints)
    alignment: Qt.AlignRight
    anchors { right: separator.left; rightMargin: 16 }
  }
  Points {
    visible: !row.isScheduled
    text: row.awayPoints
    color: row.colorOf(row.awayPoints, row.homePoints)
    anchors { left: separator.right; leftMargin: 16 }
  }
  Caption {
    visible: row.isScheduled
    text: row.timerText
    y: 146
    fontSize: 54
    anchors.horizontalCenter: parent.horizontalCenter
  }
}
