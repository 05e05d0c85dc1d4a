import QtQuick
import QtQuick3D

// Shows an item on something in 3D. One with children is a FocusScope: Qt 6.4 would make it one, and complain.
Texture {
  tilingModeHorizontal: Texture.ClampToEdge
  tilingModeVertical: Texture.ClampToEdge
  // Otherwise Qt 6.4 looks for the item in a view that has gone already.
  Component.onDestruction: sourceItem = null
}
