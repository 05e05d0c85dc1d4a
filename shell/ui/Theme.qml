pragma Singleton
import QtQuick
import Ui

// The colours, sizes and fonts of every screen. Sizes are units of the canvas, which is 1536 wide.
QtObject {
  readonly property color abyss: "#05070f"   // behind everything
  readonly property color night: "#0b1020"   // bars, the lower end of a screen
  readonly property color court: "#16213f"   // surfaces
  readonly property color raised: "#22305c"  // a head on a surface
  readonly property color line: "#2c3a66"
  readonly property color ink: "#ffffff"
  readonly property color soft: "#dfe6ff"    // running text on a coloured surface
  readonly property color dim: "#8fa0cc"
  readonly property color gold: "#f99d30"    // what can be tapped
  readonly property color glow: "#ffe673"
  readonly property color silver: "#d7deef"
  readonly property color cyan: "#00e5ff"
  readonly property color green: "#35d07f"
  readonly property color red: "#ff4d5e"
  readonly property color mint: "#6ff2bd"    // on the hunt: what is his

  // What every screen wears, and what a VIP's wear instead: a golden hall, no brighter than the blue one.
  readonly property bool isVIP: VIPLook.isWorn
  property color hall: isVIP ? "#331b05" : court   // the upper end of a screen
  property color floor: isVIP ? "#0f0a0a" : night  // and its lower one
  property color bar: isVIP ? "#221304" : night
  property color rim: isVIP ? "#d99426" : line     // of the bars
  property color head: isVIP ? "#ffd27a" : ink     // what stands in the upper bar and at the head of a page
  property color mark: isVIP ? glow : gold         // of the open tab
  Behavior on hall { ColorAnimation { duration: 800 } }
  Behavior on floor { ColorAnimation { duration: 800 } }
  Behavior on bar { ColorAnimation { duration: 800 } }
  Behavior on rim { ColorAnimation { duration: 800 } }

  readonly property string captionFont: "Bebas Neue"
  readonly property string textFont: "Roboto"

  readonly property real title: 112     // one a screen
  readonly property real caption: 74
  readonly property real action: 62     // on buttons
  readonly property real note: 46       // captions on small things
  readonly property real text: 44
  readonly property real small: 36

  readonly property real margin: 46     // from the screen's edge
  readonly property real gap: 40        // between surfaces
  readonly property real radius: 40
  readonly property real buttonHeight: 126
  readonly property real topBarHeight: 166
  readonly property real bottomBarHeight: 188
}
