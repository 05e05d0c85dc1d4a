import Account
import Ui

ProfileCardCell {
  face: face
  CardFace {
    id: face
    anchors.centerIn: parent
    width: Math.min(parent.width - 40, (parent.height - 40) / 1.4)
  }
}
