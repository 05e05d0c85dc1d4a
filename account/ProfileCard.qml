import Account
import Ui

ProfileCardCell {
  face: face
  image: image
  CardFace {
    id: face
    anchors.centerIn: parent
    width: Math.min(parent.width - 40, (parent.height - 40) / 1.4)
    picture: image.sprite
    RemoteImageBehaviour { id: image; anchors.fill: parent; opacity: 0 }
  }
}
