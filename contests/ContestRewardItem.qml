import QtQuick
import Contests
import Celebration
import Ui

ContestRewardItem {
  id: row
  readonly property color rankColor: [Theme.gold, Theme.silver, "#c8793a"][index] ?? Theme.line
  readonly property bool isOneRank: rankText === String(index + 1)
  reward1: first
  reward2: second
  width: parent?.width ?? 0
  height: 200

  component Prize: ContestPrize {
    id: prize
    icon: picture
    height: parent?.height ?? 0
    RemoteImageBehaviour {
      id: picture
      width: 110; height: prize.isWrapped ? 154 : 110
      rotation: prize.isWrapped ? 10 : 0
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      text: prize.text
      color: Theme.glow
      fontSize: 66
      wrap: true
      lineHeight: 0.85
      anchors {
        left: picture.right
        leftMargin: 26
        right: parent.right
        verticalCenter: parent.verticalCenter
      }
    }
  }

  Rectangle {
    anchors.fill: parent
    radius: Theme.radius
    color: Theme.night
    border { color: row.rankColor; width: 4 }
  }
  Wreath {
    id: wreath
    x: 24
    width: 160; height: 160
    rank: row.index + 1
    hasNumber: row.isOneRank
    anchors.verticalCenter: parent.verticalCenter
  }
  Caption {
    visible: !row.isOneRank
    text: row.rankText
    width: 120; height: 90
    bestFit: true
    alignment: Qt.AlignCenter
    anchors.centerIn: wreath
  }
  Row {
    id: prizes
    anchors { left: wreath.right; leftMargin: 40; right: parent.right; rightMargin: 20 }
    height: parent.height
    spacing: 20
    Prize { id: first; width: second.visible ? (prizes.width - 20) * 0.48 : prizes.width }
    Prize { id: second; width: (prizes.width - 20) * 0.52 }
  }
}
