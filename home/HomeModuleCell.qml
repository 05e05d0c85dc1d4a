import QtQuick
import Engine
import Home
import Ui

HomeModuleCell {
  id: cell
  animator: clips
  ButtonBase {
    id: tile
    anchors { fill: parent; margins: Theme.gap / 2 }
    sound: cell.isLocked ? "button_tap" : "activity_module_tap"
    scale: isPressed ? 0.97 : 1
    Behavior on scale { NumberAnimation { duration: 80 } }
    onClicked: cell.isLocked ? cell.OnLockedButtonAction() : cell.OnSelectCell()

    ModuleArt { anchors.fill: parent; moduleId: cell.moduleId; isDimmed: cell.isLocked || cell.isNew }
    Icon {
      id: lock
      visible: cell.isLocked || cell.isNew
      name: "lock"
      color: Theme.silver
      width: 130
      height: 130
      anchors {
        horizontalCenter: parent.horizontalCenter
        verticalCenter: parent.verticalCenter
        verticalCenterOffset: -80
      }
    }
    Rectangle { id: flash; anchors.fill: parent; radius: Theme.radius; color: Theme.glow; opacity: 0 }
    Caption {
      text: cell.moduleName
      color: cell.isLocked ? Theme.dim : Theme.ink
      alignment: Qt.AlignHCenter | Qt.AlignVCenter
      bestFit: true
      fontSize: 66
      height: 80
      anchors {
        left: parent.left
        right: parent.right
        bottom: statusPanel.top
        leftMargin: 16
        rightMargin: 16
        bottomMargin: 6
      }
    }
    Rectangle {
      id: statusPanel
      height: 76
      radius: 22
      color: cell.isLocked ? "transparent" : "#90060a16"
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 18 }
      Caption {
        text: cell.playNowText
        color: cell.isLocked ? Theme.dim : Theme.glow
        alignment: Qt.AlignHCenter | Qt.AlignVCenter
        bestFit: true
        fontSize: 50
        anchors.fill: parent
      }
    }
  }

  Clips {
    id: clips
    Clip {
      name: "Unlock"
      SequentialAnimation {
        // The lock shakes, then disappears in a flash of light.
        SequentialAnimation {
          loops: 4
          NumberAnimation { target: lock; property: "rotation"; to: 14; duration: 60 }
          NumberAnimation { target: lock; property: "rotation"; to: -14; duration: 60 }
        }
        PropertyAction { target: flash; property: "opacity"; value: 0.9 }
        ScriptAction { script: cell.OnAnimationCompleted() }
        ParallelAnimation {
          NumberAnimation {
            target: flash
            property: "opacity"
            to: 0
            duration: 600
            easing.type: Easing.OutQuad
          }
          SequentialAnimation {
            NumberAnimation {
              target: cell
              property: "scale"
              to: 1.06
              duration: 160
              easing.type: Easing.OutQuad
            }
            NumberAnimation {
              target: cell
              property: "scale"
              to: 1
              duration: 440
              easing.type: Easing.OutBack
            }
          }
        }
        PropertyAction { target: lock; property: "rotation"; value: 0 }
      }
    }
  }
}
