import QtQuick
import Ui

// Shows a card pack: its image, or a drawn wrapper if there is none.
Item {
  id: pack
  property alias picture: art
  property alias title: wrapper.title
  property alias upper: wrapper.upper
  property alias lower: wrapper.lower
  implicitWidth: 284
  implicitHeight: width * 1.4

  PackWrapper { id: wrapper; anchors.fill: parent; visible: art.isMissing }
  RemoteImageBehaviour { id: art; anchors.fill: parent; radius: width * 0.05 }
}
