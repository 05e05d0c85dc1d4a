pragma ComponentBehavior: Bound
import QtQuick
import Account
import Engine
import Ui

AchievementCell {
  id: cell
  readonly property var metals: ({ bronze: "#c98a4b", silver: "#d7deef", gold: "#f9c430", platinum: "#a8d8e8", diamond: "#00e5ff" })
  width: 1536; height: 300
  thumbnail: thumbnail
  title: title

  Panel {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 28 }
    border.color: cell.isClaimable ? Theme.gold : Theme.line
    Picture { id: thumbnail; x: 36; width: 176; height: 176; radius: 88; anchors.verticalCenter: parent.verticalCenter }
    Column {
      anchors { left: thumbnail.right; leftMargin: 40; right: claim.left; rightMargin: 36; verticalCenter: parent.verticalCenter }
      spacing: 12
      Caption { id: title; width: parent.width }
      Label { width: parent.width; text: cell.description; color: Theme.dim; fontSize: Theme.small }
      ProgressBar { width: parent.width; height: 60; value: cell.progress; caption: cell.progressText }
    }
    Button {
      id: claim
      visible: cell.isClaimable
      anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
      width: 330
      caption: "CLAIM"
      onClicked: cell.ClaimApi()
    }
    Row {
      visible: !cell.isClaimable
      anchors.centerIn: claim
      spacing: 12
      Repeater {
        model: cell.tiers
        Rectangle {
          id: badge
          required property string modelData
          required property int index
          readonly property bool isClaimed: index < cell.claimedCount
          width: 54; height: 54; radius: 27
          color: isClaimed ? cell.metals[modelData] ?? Theme.silver : "transparent"
          border { color: cell.metals[modelData] ?? Theme.silver; width: 4 }
          opacity: isClaimed ? 1 : 0.45
          Icon { visible: badge.isClaimed; name: "check"; color: Theme.night; anchors { fill: parent; margins: 12 } stroke: 3 }
        }
      }
    }
  }
}
