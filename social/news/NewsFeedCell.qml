import QtQuick
import Engine
import News
import Ui

// The first article has a full-width picture. The others have a small one next to the text.
NewsFeedCell {
  id: cell
  readonly property bool isLead: height > 500
  picture: photo

  Tappable {
    id: content
    anchors {
      fill: parent
      leftMargin: Theme.margin
      rightMargin: Theme.margin
      topMargin: 30
      bottomMargin: 24
    }
    opacity: isPressed ? 0.6 : 1
    onClicked: cell.OnTapNewsFeed()

    Panel { anchors.fill: photo; radius: photo.radius }
    RemoteImageBehaviour {
      id: photo
      fill: Picture.Crop
      radius: 24
      x: content.width - width
      width: cell.isLead ? content.width : 420
      height: cell.isLead ? content.height - texts.height - 30 : content.height
    }
    Column {
      id: texts
      y: cell.isLead ? photo.height + 30 : 0
      width: cell.isLead ? content.width : content.width - photo.width - Theme.gap
      spacing: 8
      Caption {
        text: cell.category
        width: parent.width
        fontSize: Theme.note
        color: Theme.gold
        upperCase: true
      }
      Caption {
        text: cell.headLine
        width: parent.width
        wrap: true
        maximumLineCount: 2
        lineHeight: 0.86
        fontSize: cell.isLead ? 104 : 70
      }
      Label {
        text: cell.summary
        visible: cell.isLead
        width: parent.width
        wrap: true
        maximumLineCount: 3
        color: Theme.soft
      }
      Label { text: cell.date; width: parent.width; fontSize: Theme.small; color: Theme.dim }
    }
  }
  Rectangle {
    x: Theme.margin
    anchors.bottom: parent.bottom
    width: content.width; height: 2
    color: Theme.line
  }
}
