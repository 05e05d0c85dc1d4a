import QtQuick
import Engine

// Scrolls its child items if they don't fit: ScrollView { Column { … } }
ScrollViewBase {
  id: view
  default property alias items: body.data
  property alias bar: bar
  property real bottomMargin: 0
  content: body
  Item {
    id: body
    width: view.isHorizontal ? childrenRect.x + childrenRect.width : view.width
    height: view.isVertical ? childrenRect.y + childrenRect.height + view.bottomMargin : view.height
  }
  ScrollBar { id: bar; view: view }
}
