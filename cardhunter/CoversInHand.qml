import QtQuick
import Cardhunter
import Ui

// The covers that he holds ready: the kind that this card takes stands up, the other one lies beside it.
Item {
  id: hand
  property bool isHard: false
  property int count
  property bool isReady: false  // the card can be caught now
  readonly property string name: isHard ? "HARD COVERS" : "SLEEVES"
  function lose() { loss.restart(); }
  implicitWidth: 1536
  implicitHeight: 700
  clip: true

  Cover { isHard: !hand.isHard; width: 380; x: 1090; y: 290; rotation: 10; opacity: 0.4 }
  Glow { x: 68; y: -130; width: 1400; height: 1100; color: hand.isHard ? "#a0ff9d30" : "#9035d07f"; opacity: hand.isReady ? 1 : 0.5 }
  Cover {
    id: ready
    property real way: 0  // of one that missed: up, and away
    isHard: hand.isHard
    light: 1
    width: 640; x: 448; y: 20
    opacity: hand.count > 0 ? 1 : 0.35
  }
  Cover {  // the one that missed
    id: lost
    property real way: 1
    visible: way < 1
    isHard: hand.isHard
    width: 640; x: 448 + 500 * way; y: 20 + 900 * way * way - 300 * way
    rotation: 50 * way
    opacity: 1 - way
    NumberAnimation { id: loss; target: lost; property: "way"; from: 0; to: 1; duration: 600 }
  }
  RollingNumber { value: hand.count; fontSize: 230; y: 70; anchors.horizontalCenter: parent.horizontalCenter }
  Caption { text: hand.name; fontSize: 66; y: 315; anchors.horizontalCenter: parent.horizontalCenter }
}
