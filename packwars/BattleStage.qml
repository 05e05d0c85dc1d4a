import QtQuick

// The area that contains a battle's cards and texts. Its layout is designed for a width of 1536 units. It is
// scaled down in short windows and spread out vertically in tall ones.
Item {
  readonly property real slack: (height - 2377) / 2  // half of the extra height in tall windows
  width: 1536
  height: parent.height / scale
  scale: Math.min(1, parent.height / 2377)
  transformOrigin: Item.Top
  anchors.horizontalCenter: parent.horizontalCenter
}
