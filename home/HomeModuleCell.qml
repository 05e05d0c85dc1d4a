import QtQuick
import Engine
import Home
import Ui

HomeModuleCell {
  id: cell
  ButtonBase {
    anchors { fill: parent; margins: Theme.gap / 2 }
    onClicked: cell.OnSelectCell()
    Panel { anchors.fill: parent }
    Caption { anchors.centerIn: parent; text: cell.isLocked ? "UNLOCKS AT LEVEL " + cell.level : cell.moduleName }
  }
}
