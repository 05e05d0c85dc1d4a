import QtQuick

// Text in the bold headline font, for titles, names, numbers and buttons.
Label {
  fontSize: Theme.caption
  font.family: Theme.captionFont
  font.weight: Font.Bold
  font.letterSpacing: fontSize / 43
}
