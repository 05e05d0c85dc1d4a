import QtQuick
import Engine

// Running text. Too long for its width, it ends in an ellipsis, or goes on in the next line with `wrap`.
LabelBase {
  id: label
  property alias font: content.font
  property alias lineHeight: content.lineHeight
  property alias maximumLineCount: content.maximumLineCount
  property alias style: content.style
  property alias styleColor: content.styleColor
  property bool wrap: false
  property bool bestFit: false  // shrinks until it fits its width and height; fontSize is the most
  property real smallestSize: 24

  fontSize: Theme.text
  implicitWidth: Math.ceil(content.implicitWidth)
  implicitHeight: Math.ceil(content.implicitHeight)

  Text {
    id: content
    width: label.width
    // Not "height: … : undefined", which would stay undefined once it was.
    anchors { top: parent.top; bottom: label.isHeightGiven ? parent.bottom : undefined }
    text: label.styledText
    textFormat: label.textFormat
    color: label.color
    font.family: Theme.textFont
    font.pixelSize: label.fontSize
    fontSizeMode: label.bestFit ? Text.Fit : Text.FixedSize
    minimumPixelSize: label.smallestSize
    horizontalAlignment: (label.alignment & 0x0f) || Text.AlignLeft
    verticalAlignment: (label.alignment & 0xf0) || Text.AlignTop
    wrapMode: label.wrap ? Text.Wrap : Text.NoWrap
    elide: Text.ElideRight
  }
}
