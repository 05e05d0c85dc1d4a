import Collection
import Ui

BigCardView {
  id: view
  face: face
  Scrim { onTapped: view.OnCancelAction() }
  CardFace {
    id: face
    anchors.centerIn: parent
    width: 1000
  }
}
