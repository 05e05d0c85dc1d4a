import QtQuick
import Engine

// One line to type in.
InputFieldBase {
  id: field
  property alias inputMethodHints: input.inputMethodHints
  property alias alignment: input.horizontalAlignment
  property bool keepsKeys: false  // after the enter key, too, which then presses no default button
  property real endPadding: 44    // for what stands in it behind the text
  objectName: placeholder  // found by what it asks for, even when filled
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
    horizontalAlignment: TextInput.AlignLeft  // in Arabic, too: a lens may stand at the right
    verticalAlignment: Text.AlignVCenter
    text: field.text
    onTextEdited: {
      const cursor = cursorPosition
      // A line that was copied brings its end along, which nobody would see.
      field.text = text.replace(/^[\r\n]+|[\r\n]+$/g, "").replace(/[\r\n]+/g, " ")  // who listens may write it anew
      if (text !== field.text) field.textChanged()  // there was nothing but the end
      if (cursorPosition !== cursor) cursorPosition = Math.min(cursor, length)
    }
    onAccepted: field.submitted()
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
