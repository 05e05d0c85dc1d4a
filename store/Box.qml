import QtQuick
import Engine
import Celebration
import Store
import Ui

Box {
  id: view
  boxAnimator: clips
  lidImage: lidPicture
  packImages: [one.picture, two.picture, three.picture]
  readonly property bool hasCovers: content === Box.Sleeves || content === Box.HardCovers
  property real lid: 0
  property real out: 0  // 0: the content is inside the box, 1: it's above the box
  property real turn: 0

  Scrim { id: background; color: "#f605070f"; opacity: 0 }
  Rays {
    width: 2600
    height: width
    x: (parent.width - width) / 2
    y: body.y - 200 - height / 2
    color: Theme.glow
    opacity: view.lid * background.opacity
    rotation: view.lid * 20 + view.out * 20
  }
  Item {
    id: boxGroup
    // Don't use anchors, because the animations change y.
    width: parent.width
    height: parent.height
    RemoteImageBehaviour { id: lidPicture; visible: false; width: 780; height: 480 }
    Loader {
      id: body
      width: 780
      height: 500
      x: (parent.width - width) / 2
      y: parent.height * 0.56
      source: switch (GraphicsInfo.api) {
        case GraphicsInfo.Unknown: return "";  // unknown until the item is in a window
        case GraphicsInfo.Software: return "qrc:/qml/Store/Box2D.qml";
        default: return "qrc:/qml/Store/Box3D.qml";
      }
      onLoaded: {
        item.art = Qt.binding(() => lidPicture.sprite);
        item.color = Qt.binding(() => view.color);
        for (const name of ["lid", "turn"]) item[name] = Qt.binding(() => view[name]);
      }
    }
    Item {  // hides the part of the content that is still inside the box
      id: contentArea
      width: parent.width
      height: body.y
      clip: view.out < 0.9
      visible: view.out > 0
      BoxContent { id: one; number: 0; box: view; out: view.out }
      BoxContent { id: two; number: 1; box: view; out: view.out }
      BoxContent { id: three; number: 2; box: view; out: view.out }
    }
  }
  Column {
    x: Theme.margin
    y: body.y + body.height + 100
    width: parent.width - 2 * x
    spacing: 16
    opacity: view.out * boxGroup.opacity
    Caption {
      width: parent.width; height: 130
      alignment: Qt.AlignCenter
      bestFit: true
      text: view.title
      fontSize: Theme.title
    }
    Label {
      anchors.horizontalCenter: parent.horizontalCenter
      text: view.hasCovers ? "Ready for your next card hunt!" : "It's all in your album now!"
      color: Theme.soft
    }
  }

  Clips {
    id: clips
    Clip {
      name: "BoxOpen"
      next: "BoxClose"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: background; property: "opacity"; to: 1; duration: 250 }
          NumberAnimation {
            target: boxGroup
            property: "y"
            from: -view.height
            to: 0
            duration: 650
            easing.type: Easing.OutBounce
          }
          NumberAnimation {
            target: view
            property: "turn"
            from: -75
            to: 0
            duration: 750
            easing.type: Easing.OutCubic
          }
        }
        SequentialAnimation {
          loops: 3
          NumberAnimation { target: body; property: "rotation"; to: 2.5; duration: 45 }
          NumberAnimation { target: body; property: "rotation"; to: -2.5; duration: 90 }
          NumberAnimation { target: body; property: "rotation"; to: 0; duration: 45 }
        }
        NumberAnimation { target: view; property: "lid"; to: 1; duration: 350; easing.type: Easing.OutBack }
        NumberAnimation { target: view; property: "out"; to: 1; duration: 650; easing.type: Easing.OutBack }
        PauseAnimation { duration: 1500 }
      }
    }
    Clip {
      name: "BoxClose"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: boxGroup; property: "opacity"; to: 0; duration: 250 }
          NumberAnimation {
            target: boxGroup
            property: "y"
            to: 500
            duration: 300
            easing.type: Easing.InQuad
          }
          NumberAnimation { target: background; property: "opacity"; to: 0; duration: 300 }
        }
        ScriptAction { script: view.DestroyBox() }
      }
    }
  }
}
