import QtQuick
import Ui

// Swipeable pages, side by side: PageScroll { Item { … } Item { … } }
PageScrollBase {
  id: strip
  default property alias pages: body.data
  pageDistance: width
  count: Math.round(body.width / Math.max(1, width))
  content: body
  Row { id: body }
}
