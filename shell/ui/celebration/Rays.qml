import QtQuick
import Celebration

// Rays of light behind an item:
//   Rays { anchors.centerIn: prize; width: 2600; height: width; colors: ["white", Theme.gold] }
RaysBase {
  id: rays
  // Rotates the rays slowly for a few seconds. Ignored with software rendering, which would be too slow.
  property bool turns: false
  readonly property bool hasGraphicsCard: GraphicsInfo.api !== GraphicsInfo.Software &&
                                          GraphicsInfo.api !== GraphicsInfo.Unknown
  RotationAnimator on rotation {
    running: rays.turns && rays.visible && rays.hasGraphicsCard
    from: 0; to: 24
    duration: 12000
    easing.type: Easing.OutQuad
  }
}
