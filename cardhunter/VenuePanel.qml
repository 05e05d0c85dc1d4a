import QtQuick
import Ui

// Describes a venue that is too far away for the user to catch its card. The picture appears first, then the
// name slides in from above and the distance from below.
Item {
  id: panel
  property bool isShown: false
  property string title
  property string details
  property int distance  // in meters
  property alias picture: picture
  signal closed

  property real pictureProgress: isShown ? 1 : 0
  property real textProgress: isShown && pictureProgress === 1 ? 1 : 0
  Behavior on pictureProgress { NumberAnimation { duration: 200; easing.type: Easing.OutQuad } }
  Behavior on textProgress {
    NumberAnimation { duration: panel.isShown ? 400 : 200; easing.type: Easing.OutQuad }
  }

  anchors.fill: parent
  visible: pictureProgress > 0
  Scrim { opacity: panel.pictureProgress; color: "#e605070f"; onTapped: panel.closed() }

  Item {
    id: content
    width: 1240; height: 1560
    anchors.centerIn: parent
    readonly property real textOffset: (1 - panel.textProgress) * (panel.height / 2 + 400)

    Caption {
      y: -content.textOffset
      width: parent.width; height: 300
      alignment: Qt.AlignHCenter | Qt.AlignBottom
      wrap: true
      bestFit: true
      fontSize: 150
      upperCase: true
      text: panel.title
    }
    Item {
      y: 350
      width: 600; height: 600
      anchors.horizontalCenter: parent.horizontalCenter
      scale: panel.pictureProgress
      Glow { width: 1300; height: width; anchors.centerIn: parent; color: "#604f7fd8" }
      Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: Theme.raised
        border { color: "#5d7bb0"; width: 10 }
      }
      Icon {
        visible: picture.sprite.isNull
        name: "pin"
        color: "#8fa8d8"
        width: 300; height: width
        anchors.centerIn: parent
      }
      RemoteImageBehaviour { id: picture; width: 400; height: 400; anchors.centerIn: parent }
    }
    Column {
      y: 1000 + content.textOffset
      width: parent.width
      spacing: 44
      Label {
        text: panel.details
        width: parent.width
        alignment: Qt.AlignHCenter
        wrap: true
        fontSize: 54
        color: Theme.soft
      }
      Chip {
        text: panel.distance < 1000 ? panel.distance + " M AWAY"
                                    : (panel.distance / 1000).toFixed(1) + " KM AWAY"
        height: 110
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Label {
        text: "Get closer to light up its card."
        width: parent.width
        alignment: Qt.AlignHCenter
        fontSize: 54
        color: Theme.dim
      }
      Button {
        caption: "OK"
        isDefault: true
        width: 700
        sound: ""
        anchors.horizontalCenter: parent.horizontalCenter
        onClicked: panel.closed()
      }
    }
  }
}
