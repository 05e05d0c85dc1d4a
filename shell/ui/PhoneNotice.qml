import QtQuick
import Ui

// A notice that looks like one of the phone's system dialogs rather than part of the game.
PhoneNotice {
  id: notice
  anchors.fill: parent
  z: 1000

  Rectangle {
    anchors.fill: parent
    color: "#b3000000"
    MouseArea { anchors.fill: parent }
  }
  Rectangle {
    anchors { left: parent.left; right: parent.right; top: parent.top; margins: 40 }
    height: content.height + 140
    radius: 70
    color: "#f4f6fb"

    Column {
      id: content
      x: 90
      y: 70
      width: parent.width - 180
      spacing: 44
      Text {
        width: parent.width
        text: notice.heading
        textFormat: Text.PlainText
        font { family: Theme.textFont; pixelSize: 64; bold: true }
        color: "#10141f"
        wrapMode: Text.Wrap
      }
      // A TextEdit, so that the user can copy the text.
      TextEdit {
        width: parent.width
        text: notice.text
        textFormat: TextEdit.PlainText
        readOnly: true
        selectByMouse: true
        font { family: Theme.textFont; pixelSize: 52 }
        color: "#10141f"
        selectionColor: "#f99d30"
        wrapMode: TextEdit.Wrap
      }
      Button { isDefault: true; width: parent.width; caption: "CLOSE"; onClicked: notice.Close() }
    }
  }
}
