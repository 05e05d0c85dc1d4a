import QtQuick

// Headlines, names, numbers and all that stands on buttons.
Label {
  fontSize: Theme.caption
  font.family: Theme.captionFont
  font.weight: Font.Bold
  font.letterSpacing: fontSize / 43
}
