import QtQuick
import Engine

// Body text. If it's too long for its width, it ends in an ellipsis, or wraps if `wrap` is set.
LabelBase {
  id: label
  property alias font: content.font
  property alias lineHeight: content.lineHeight
  property alias maximumLineCount: content.maximumLineCount
  property alias style: content.style
  property alias styleColor: content.styleColor
  property bool wrap: false
  property bool bestFit: false  // shrinks the font until the text fits; fontSize is the maximum
  property real smallestSize: 24

  fontSize: Theme.text
  implicitWidth: Math.ceil(content.implicitWidth)
  implicitHeight: Math.ceil(content.implicitHeight)

  Text {
    id: content
    width: label.width
    // Use anchors for the height, because once a `height` binding has returned undefined, it never sets a
    // height again.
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
