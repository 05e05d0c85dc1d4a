pragma ComponentBehavior: Bound
import QtQuick
import Trading
import Ui

TradematchHelpInfo {
  id: view
  Dialog {
    title: view.mTitle
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: 44
      Label { width: parent.width; wrap: true; text: view.mMessage; color: Theme.soft }
      ScrollView {
        id: scroll
        width: parent.width
        height: Math.min(steps.height, view.height - 1000)
        clip: true
        Column {
          id: steps
          width: scroll.width - 50  // leaves room for the scroll bar
          spacing: 28
          Repeater {
            model: view.mSteps
            Item {
              id: step
              required property string modelData
              width: steps.width
              height: words.height
              Rectangle { y: 16; width: 18; height: 18; color: Theme.gold }
              Label { id: words; x: 52; width: parent.width - x; wrap: true; text: step.modelData }
            }
          }
        }
      }
    }
    buttons: Button { caption: "OK"; isDefault: true; onClicked: view.OnCancelAction() }
  }
}
