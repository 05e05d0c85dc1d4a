import QtQuick
import Engine

// The border of an input field, which shows focus and errors by its color.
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
