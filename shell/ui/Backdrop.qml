import QtQuick
import Ui

// What every scene stands before: the hall at night.
Rectangle {
  gradient: Gradient {
    GradientStop { position: 0; color: Theme.court }
    GradientStop { position: 0.6; color: Theme.night }
  }
  Stripes {
    anchors.fill: parent
    opacity: 0.018
    step: 380
  }
}
