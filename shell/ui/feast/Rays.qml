import QtQuick
import Feast

// Light that bursts out from behind something:
//   Rays { anchors.centerIn: prize; width: 2600; height: width; color: Theme.glow; colors: ["white", Theme.gold] }
RaysBase {
  id: rays
  property bool turns: false  // slowly, until they come to rest; a processor that draws by itself is spared that
  readonly property bool hasGraphicsCard: GraphicsInfo.api !== GraphicsInfo.Software && GraphicsInfo.api !== GraphicsInfo.Unknown
  RotationAnimator on rotation {
    running: rays.turns && rays.visible && rays.hasGraphicsCard
    from: 0; to: 24
    duration: 12000
    easing.type: Easing.OutQuad
  }
}
