import QtQuick

// A dialog with a title, content and a row of buttons, in the center of a pop-up. Its height follows the
// content. Everything behind the pop-up is dimmed and can't be tapped, but not the pop-up's other items.
//
//   Dialog { title: "BUY PACK"; Label { … } buttons: [ Button { … }, Button { … } ] }
//
// If the user may close it without choosing a button, handle `closed`:
//
//   Dialog { title: "HOW TO PLAY"; isClosable: true; onClosed: view.OnCancelAction(); Label { … } }
Panel {
  id: dialog
  property alias title: heading.text
  property alias titleLabel: heading
  property alias buttons: row.data
  default property alias content: body.data
  property bool isClosable: false  // whether there is a close button in the title bar
  property bool closesOnOutsideTap: true  // whether a tap outside the dialog emits closed(), too
  // Emitted when the user taps the close button or outside the dialog. The handler must close the pop-up.
  signal closed

  anchors.centerIn: parent
  implicitWidth: 1400
  implicitHeight: head.height + body.childrenRect.height + (row.visible ? row.height : 0) + 3 * Theme.gap + 24
  radius: 46
  border.width: 5

  // A sibling of the dialog, so that it covers the whole pop-up, even while an animation scales the dialog.
  Scrim {
    parent: dialog.parent
    visible: dialog.visible
    z: -1
    onTapped: if (dialog.closesOnOutsideTap) dialog.closed()
  }
  // Keeps taps next to a button from reaching whatever is behind the dialog.
  MouseArea { anchors.fill: parent }
  Rectangle {
    id: head
    x: 5; y: 5
    width: parent.width - 10
    height: visible ? 150 : 0
    visible: heading.text !== "" || dialog.isClosable
    radius: dialog.radius - 5
    color: Theme.raised
    Rectangle {
      anchors.bottom: parent.bottom
      width: parent.width; height: parent.radius
      color: parent.color
    }
    Caption {
      id: heading
      anchors.centerIn: parent
      width: parent.width - 260
      height: parent.height
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 86
      upperCase: true
    }
    IconButton {
      visible: dialog.isClosable
      icon: "close"
      objectName: icon
      anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
      onClicked: dialog.closed()
    }
  }
  Item {
    id: body
    anchors {
      top: head.bottom
      topMargin: Theme.gap
      left: parent.left
      right: parent.right
      leftMargin: 80
      rightMargin: 80
    }
    height: childrenRect.height
  }
  Row {
    id: row
    visible: children.length > 0
    anchors { bottom: parent.bottom; bottomMargin: Theme.gap + 12; horizontalCenter: parent.horizontalCenter }
    spacing: Theme.gap
  }
}
