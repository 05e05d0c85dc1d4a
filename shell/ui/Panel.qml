import QtQuick

// The standard background for cells, dialogs and other boxes.
Rectangle {
  radius: Theme.radius
  color: Theme.court
  border.color: Theme.line
  border.width: 3
}
