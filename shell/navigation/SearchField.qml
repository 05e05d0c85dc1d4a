import QtQuick
import Shell
import Ui

// A search field for lists. Its button and the back key clear the text.
InputField {
  id: search
  x: Theme.margin
  width: parent.width - 2 * x
  keepsKeys: true
  endPadding: 130
  onTextChanged: text = text.replace(/^ +/, "")
  IconButton {
    objectName: search.text ? "clear" : ""
    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    icon: search.text ? "close" : "search"
    color: Theme.dim
    iconSize: 54
    onClicked: search.text ? search.text = "" : search.Focus()
  }
  BackKey { visible: search.text !== ""; onPressed: search.text = "" }
}
