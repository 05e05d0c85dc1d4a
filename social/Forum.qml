import QtQuick
import Engine
import Social
import Ui

// The way into a forum: its sign, what it is about, and what was said there last.
Tappable {
  id: forum
  required property ForumSelection page
  required property string channel
  required property string name
  property alias about: words.text
  property alias icon: sign.name
  property color from
  property color to
  width: 1444
  scale: isPressed ? 0.98 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }
  onClicked: page.TapAction(channel, name)

  Rectangle {
    id: ground
    anchors.fill: parent
    radius: Theme.radius
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: forum.from }
      GradientStop { position: 1; color: forum.to }
    }
    Stripes { anchors.fill: parent; opacity: 0.08; radius: parent.radius }
  }
  Rectangle {
    x: 50
    width: 180; height: 180; radius: 90
    anchors.verticalCenter: parent.verticalCenter
    color: "#40000000"
    Icon { id: sign; anchors { fill: parent; margins: 42 } }
  }
  Column {
    x: 280
    width: parent.width - x - 60
    anchors.verticalCenter: parent.verticalCenter
    spacing: 6
    Caption { text: forum.name; fontSize: 92 }
    Label { id: words; width: parent.width; color: Theme.soft }
    Label { visible: text !== ""; width: parent.width; text: forum.page.lastWords[forum.channel] ?? ""; fontSize: Theme.small + 4; color: Theme.glow }
  }
}
