import Collection
import Ui

SmallCardCell {
  id: cell
  face: face
  CardFace {
    id: face
    anchors.centerIn: parent
    width: Math.min(parent.width - 40, (parent.height - 40) / 1.4)
    onClicked: cell.TapAction()
  }
}
