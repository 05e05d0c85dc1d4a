import QtQuick
import Home
import Ui

ADSBannersView {
  id: panel
  content: strip
  pageScroll: pager
  NumberAnimation on opacity { from: 0; to: 1; duration: 400; running: panel.visible }
  PageScrollBase {
    id: pager
    anchors { fill: parent; bottomMargin: 56 }
    content: strip
    pageDistance: width + Theme.gap
    changeValue: 20
    speed: 10
    Item { id: strip; height: parent.height }
  }
  PageDots {
    count: pager.count > 1 ? pager.count : 0
    current: pager.currentPage
    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
  }
}
