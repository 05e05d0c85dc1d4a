import QtQuick
import Ui

// A row of jackpot prizes that automatically scrolls to the end and back. Dragging it pauses the scrolling
// for a few seconds.
PageScrollBase {
  id: strip
  property real tileWidth: 465
  property real spacing: 24
  property alias tiles: row
  property int direction: 1
  pageDistance: tileWidth + spacing
  count: Math.max(1, Math.ceil((row.width - width) / (tileWidth + spacing)) + 1)
  content: row
  sound: ""
  onDragStarted: autoScroll.stop()
  onDragEnded: dragPause.restart()

  function step() {
    if (currentPage + direction < 0 || currentPage + direction >= count) direction = -direction;
    currentPage += direction;
  }
  Row { id: row; height: strip.height; spacing: strip.spacing }
  SequentialAnimation {
    id: autoScroll
    running: strip.visible
    loops: Animation.Infinite
    PauseAnimation { duration: 2000 }
    ScriptAction { script: strip.step() }
  }
  SequentialAnimation {
    id: dragPause
    PauseAnimation { duration: 3000 }
    ScriptAction { script: autoScroll.start() }
  }
}
