import QtQuick
import Engine

// The border of an input field. Its color shows focus and errors.
Rectangle {
  required property InputFieldBase field
  anchors.fill: parent
  radius: 28
  color: Theme.night
  border {
    color: field.hasError ? Theme.red : field.isFocused ? Theme.gold : Theme.line
    width: field.hasError || field.isFocused ? 5 : 3
  }
}
