import QtQuick
import QtQuick3D

// A texture that shows a 2D item on a 3D model. An item with children must be a FocusScope; otherwise, Qt 6.4
// makes it one and logs a warning.
Texture {
  tilingModeHorizontal: Texture.ClampToEdge
  tilingModeVertical: Texture.ClampToEdge
  // Without this, Qt 6.4 accesses a view that has already been destroyed.
  Component.onDestruction: sourceItem = null
}
