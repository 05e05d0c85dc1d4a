pragma ComponentBehavior: Bound
import QtQuick
import Shell
import Ui

LevelInfoView {
  id: view
  Dialog {
    title: view.xpNeedText ? "NEXT LEVEL" : "MAX LEVEL"
    isClosable: true
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 36
      Caption {
        visible: text
        width: parent.width
        alignment: Qt.AlignHCenter
        text: view.xpNeedText
        wrap: true
      }
      Spinner { visible: view.isLoading; anchors.horizontalCenter: parent.horizontalCenter }
      ScrollView {
        id: scroll
        width: parent.width
        height: Math.min(1100, rows.height)
        Column {
          id: rows
          width: scroll.width - 50  // leaves room for the scroll bar
          Repeater {
            model: view.rows
            Item {
              id: row
              required property var modelData
              width: rows.width
              height: 110
              Rectangle { width: parent.width; height: 3; color: Theme.line }
              Caption {
                text: row.modelData.description
                width: parent.width - 260
                color: Theme.soft
                fontSize: 58
                anchors.verticalCenter: parent.verticalCenter
              }
              Caption {
                text: "+" + row.modelData.xpValue + " XP"
                color: Theme.glow
                fontSize: 58
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
              }
            }
          }
        }
      }
    }
  }
}
