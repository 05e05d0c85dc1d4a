pragma Singleton
import QtQuick
import Ui

// The colors, sizes and fonts of all screens. Sizes are in canvas units; the canvas is 1536 units wide.
QtObject {
  readonly property color abyss: "#05070f"  // the darkest background
  readonly property color night: "#0b1020"  // background of bars
  readonly property color court: "#16213f"  // background of panels
  readonly property color raised: "#22305c"  // headers of panels, and selected or pressed controls
  readonly property color line: "#2c3a66"
  readonly property color ink: "#ffffff"
  readonly property color soft: "#dfe6ff"  // body text on a colored background
  readonly property color dim: "#8fa0cc"
  readonly property color gold: "#f99d30"  // controls and highlights
  readonly property color glow: "#ffe673"
  readonly property color silver: "#d7deef"
  readonly property color cyan: "#00e5ff"
  readonly property color green: "#35d07f"
  readonly property color red: "#ff4d5e"
  readonly property color mint: "#6ff2bd"  // accent color of the card hunt

  // The VIP theme replaces these colors with shades of gold.
  readonly property bool isVIP: VIPTheme.isActive
  property color backgroundTop: isVIP ? "#331b05" : court  // top of the background gradient
  property color backgroundBottom: isVIP ? "#0f0a0a" : night  // bottom of the background gradient
  property color bar: isVIP ? "#221304" : night
  property color rim: isVIP ? "#d99426" : line  // border of the bars
  property color head: isVIP ? "#ffd27a" : ink  // page titles, and everything in the top bar
  property color mark: isVIP ? glow : gold  // marks the selected tab
  Behavior on backgroundTop { ColorAnimation { duration: VIPTheme.fadeTime } }
  Behavior on backgroundBottom { ColorAnimation { duration: VIPTheme.fadeTime } }
  Behavior on bar { ColorAnimation { duration: VIPTheme.fadeTime } }
  Behavior on rim { ColorAnimation { duration: VIPTheme.fadeTime } }

  readonly property string captionFont: "Bebas Neue"
  readonly property string textFont: "Roboto"

  readonly property real title: 112  // screen titles
  readonly property real caption: 74
  readonly property real action: 62  // button captions
  readonly property real note: 46  // captions of small items
  readonly property real text: 44
  readonly property real small: 36

  readonly property real margin: 46  // distance from the edge of the screen
  readonly property real gap: 40  // distance between panels
  readonly property real radius: 40
  readonly property real buttonHeight: 126
  readonly property real topBarHeight: 166
  readonly property real bottomBarHeight: 188
  readonly property real filterBarHeight: 150  // below a list, with the FILTER and SORT buttons
}
