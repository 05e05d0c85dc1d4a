import QtQuick
import Chat
import Engine
import Ui

FlagActionView {
  id: view
  isReport: report.isOn
  ToggleGroup { id: options }
  Dialog {
    title: "FLAG MESSAGE"
    Column {
      width: parent.width
      spacing: 36
      bottomPadding: 37
      Label {
        width: parent.width
        wrap: true
        color: Theme.soft
        fontSize: 52
        text: "You won't see this message anymore. If others flag it too, it'll be removed for everyone."
      }
      FlagOption { group: options; caption: "FLAG IT"; isOn: true }
      FlagOption { id: report; group: options; caption: "FLAG IT AND TELL US WHY" }
    }
    buttons: [
      Button { caption: "CANCEL"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { isDefault: true; caption: "OK"; width: 560; onClicked: view.OkButtonAction() }
    ]
  }
}
