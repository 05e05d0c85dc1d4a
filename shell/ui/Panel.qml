import QtQuick

// The surface on which things stand.
Rectangle {
  radius: Theme.radius
  color: Theme.court
  border.color: Theme.line
  border.width: 3
}
