import QtQuick
import Engine

// The box around a field: it says whether it is typed in, and whether what stands there is wrong.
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
