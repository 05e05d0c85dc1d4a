pragma ComponentBehavior: Bound
import QtQuick
import Chat
import Engine
import Ui

ReportOptionView {
  id: view
  comments: words
  ToggleGroup { id: reasons }
  Dialog {
    title: "REPORT MESSAGE"
    Column {
      width: parent.width
      spacing: 24
      bottomPadding: 25
      Repeater {
        model: ["VULGAR LANGUAGE", "SPAMMING", "INAPPROPRIATE LANGUAGE", "OTHERS"]
        FlagOption {
          required property string modelData
          required property int index
          group: reasons
          caption: modelData
          isOn: index === 0
          onValueChanged: isChosen => { if (isChosen) view.selection = modelData }
        }
      }
      TextArea {
        id: words
        width: parent.width
        implicitHeight: 260
        placeholder: "Anything else we should know?"
        characterLimit: 300
      }
    }
    buttons: [
      Button { caption: "CANCEL"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { caption: "OK"; width: 560; onClicked: view.OkButtonAction() }
    ]
  }
}
