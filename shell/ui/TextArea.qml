import QtQuick
import Engine

// Several lines to type in; the line that is typed in stays in sight.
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
        field.text = text  // it may come back cut at its limit, or written anew
        if (cursorPosition !== cursor) cursorPosition = Math.min(cursor, length)
      }
      textFormat: TextEdit.PlainText
      horizontalAlignment: TextEdit.AlignLeft  // where its hint stands, also in Arabic
      wrapMode: TextEdit.Wrap
      color: field.enabled ? Theme.ink : Theme.dim
      selectionColor: Theme.gold
      font { family: Theme.textFont; pixelSize: 48 }
      // It moves no further than the cursor needs, so what is clicked stays under the pointer.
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
