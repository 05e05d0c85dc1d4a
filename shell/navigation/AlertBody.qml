import QtQuick
import Engine
import Celebration
import Shell
import Ui

// The common layout of all standard alerts. Items in `head` are shown above the picture and the text.
AlertView {
  id: alert
  property alias head: extra.data
  property alias frame: frame
  property alias picture: picture
  property alias words: words

  Dialog {
    id: frame
    title: alert.titleText
    NumberAnimation on scale { from: 0.8; to: 1; duration: 220; easing.type: Easing.OutBack }

    Column {
      width: parent.width
      spacing: 36
      bottomPadding: 37
      Column { id: extra; width: parent.width; visible: children.length > 0 }
      Picture {
        id: picture
        visible: !alert.icon.isNull
        sprite: alert.icon
        width: 420
        height: 420
        anchors.horizontalCenter: parent.horizontalCenter
      }
      CoinHeap { visible: alert.hasCoinsImage; anchors.horizontalCenter: parent.horizontalCenter }
      ScrollView {
        id: scroll
        width: parent.width
        height: Math.min(words.height, alert.isScrolling ? 620 : 1200)
        Caption {
          id: words
          width: scroll.width
          text: alert.descriptionText
          wrap: true
          fontSize: alert.hasLargeText ? 150 : 68
          lineHeight: 1.1
          alignment: alert.isAlignedLeft ? Qt.AlignLeft : Qt.AlignHCenter
        }
      }
      // The font of the text above has no lowercase letters.
      Label {
        visible: text !== ""
        width: parent.width
        text: alert.filePath
        wrap: true
        alignment: words.alignment
      }
    }
    buttons: [
      Button {
        visible: alert.leftButtonText !== ""
        kind: alert.isLeftDefault ? Button.Primary : Button.Secondary
        isDefault: alert.isLeftDefault
        caption: alert.leftButtonText
        width: 560
        onClicked: alert.LeftButtonAction()
      },
      Button {
        kind: alert.isLeftDefault ? Button.Secondary : Button.Primary
        isDefault: !alert.isLeftDefault
        caption: alert.rightButtonText
        width: 560
        onClicked: alert.RightButtonAction()
      }
    ]
  }
}
