import QtQuick

// Pages side by side: PageScroll { Item { … } Item { … } }
PageScrollBase {
  id: strip
  default property alias pages: body.data
  pageDistance: width
  count: body.visibleChildren.length
  content: body
  Row { id: body }
}
