import QtQuick
import QtQuick3D

// Shows a 2D item on a 3D model. If the item has children, it must be a FocusScope; otherwise Qt 6.4 turns it
// into one and logs a warning.
Texture {
  tilingModeHorizontal: Texture.ClampToEdge
  tilingModeVertical: Texture.ClampToEdge
  // Without this, Qt 6.4 accesses a view that has already been destroyed.
  Component.onDestruction: sourceItem = null
}
