import QtQuick
import Engine

// A multi-line text field that scrolls to keep the cursor visible.
InputFieldBase {
  id: field
  implicitWidth: 1000
  implicitHeight: 420

  FieldFrame { field: field }
  Item {
    id: view
    anchors { fill: parent; margins: 40 }
    clip: true
    TextEdit {
      id: input
      width: view.width
      height: Math.max(view.height, implicitHeight)
      onCursorRectangleChanged: follow()
      onHeightChanged: follow()
      focus: true
      Keys.onTabPressed: nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)
      Keys.onBacktabPressed: nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)
      text: field.text
      onTextChanged: {
        const cursor = cursorPosition
        // The field may truncate the text, and listeners may change it. Either would move the cursor, so
        // restore its position.
        field.text = text
        if (cursorPosition !== cursor) cursorPosition = Math.min(cursor, length)
      }
      textFormat: TextEdit.PlainText
      // Left-aligned even for right-to-left text, to match the placeholder.
      horizontalAlignment: TextEdit.AlignLeft
      wrapMode: TextEdit.Wrap
      color: field.enabled ? Theme.ink : Theme.dim
      selectionColor: Theme.gold
      font { family: Theme.textFont; pixelSize: 48 }
      // Scrolls no further than necessary, so that clicked text stays under the mouse pointer.
      function follow() {
        const top = cursorRectangle.y, bottom = top + cursorRectangle.height
        y = Math.min(0, Math.max(-top, view.height - height, Math.min(y, view.height - bottom)))
      }
    }
    Label {
      width: view.width
      visible: input.length === 0 && !field.isFocused
      text: field.placeholder
      color: Theme.dim
      fontSize: 48
      wrap: true
    }
  }
}
