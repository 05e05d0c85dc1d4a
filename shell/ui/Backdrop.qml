import QtQuick
import Ui

// The background of every screen: a dark gradient with diagonal stripes of light.
Rectangle {
  gradient: Gradient {
    GradientStop { position: 0; color: Theme.backgroundTop }
    GradientStop { position: 0.6; color: Theme.backgroundBottom }
  }
  Stripes {
    anchors.fill: parent
    opacity: Theme.isVIP ? 0.05 : 0.018
    color: Theme.head
    step: 380
  }
}
