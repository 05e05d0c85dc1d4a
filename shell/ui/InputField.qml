import QtQuick
import Engine

// A single-line text field.
InputFieldBase {
  id: field
  property alias inputMethodHints: input.inputMethodHints
  property alias alignment: input.horizontalAlignment
  property bool keepsKeys: false  // Enter keeps the focus in the field instead of pressing the default button
  property real endPadding: 44  // room for a button or icon at the right end
  objectName: placeholder  // lets tests find the field by its placeholder, even when it's filled
  implicitWidth: 1000
  implicitHeight: 132
  onSubmitted: if (!keepsKeys) Unfocus()
  Keys.enabled: keepsKeys
  Keys.onReturnPressed: {}
  Keys.onEnterPressed: {}

  FieldFrame { field: field }
  TextInput {
    id: input
    anchors { fill: parent; leftMargin: 44; rightMargin: field.endPadding }
    focus: true
    clip: true
    // Left-aligned even for right-to-left text, because there may be an icon on the right.
    horizontalAlignment: TextInput.AlignLeft
    verticalAlignment: Text.AlignVCenter
    text: field.text
    onTextEdited: {
      const cursor = cursorPosition
      // Remove line breaks from pasted text.
      field.text = text.replace(/^[\r\n]+|[\r\n]+$/g, "").replace(/[\r\n]+/g, " ")
      // If only line breaks were pasted, field.text hasn't changed. Emit its change signal anyway, to remove
      // them from the visible text.
      if (text !== field.text) field.textChanged()
      if (cursorPosition !== cursor) cursorPosition = Math.min(cursor, length)
    }
    onAccepted: field.submitted()
    // Ignores Enter while it is held down. Otherwise, it could close a dialog, and then submit the text
    // behind it.
    Keys.onReturnPressed: event => event.accepted = event.isAutoRepeat
    Keys.onEnterPressed: event => event.accepted = event.isAutoRepeat
    maximumLength: field.characterLimit > 0 ? field.characterLimit : 32767
    echoMode: field.isMasked ? TextInput.Password : TextInput.Normal
    passwordCharacter: "•"
    color: field.enabled ? Theme.ink : Theme.dim
    selectionColor: Theme.gold
    font { family: Theme.textFont; pixelSize: 50 }
    Label {
      anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
      visible: input.text === "" && !field.isFocused
      text: field.placeholder
      color: Theme.dim
      fontSize: 50
      alignment: field.alignment
    }
  }
}
