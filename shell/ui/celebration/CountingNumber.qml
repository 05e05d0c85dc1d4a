import QtQuick
import Ui

// A number that counts up or down to its new value: CountingNumber { value: view.points; words: "%1 POINTS" }
Caption {
  id: number
  property int value
  property string words: "%1"
  property real shown: value
  property int lasting: 600
  signal counted()

  text: words.replace("%1", Math.round(shown))
  Behavior on shown {
    NumberAnimation {
      duration: number.lasting
      easing.type: Easing.OutQuad
      onRunningChanged: if (!running) number.counted()
    }
  }
}
