pragma ComponentBehavior: Bound
import QtQuick
import Account
import Engine
import Ui

ContactSupportView {
  id: view
  emailIdInputfield: email
  contactNo_InputField: phone
  description_InputField: description
  topicList: topics

  Page {
    title: "HELP AND SUPPORT"
    SettingsRow { caption: "FAQ"; icon: "help"; onClicked: view.OnFAQAction() }
    Caption { text: "CONTACT US" }
    Tappable {
      width: parent.width
      height: 132
      opacity: isPressed ? 0.6 : 1
      onClicked: {
        topics.visible = true
      }
      Rectangle {
        anchors.fill: parent
        radius: 28
        color: Theme.night
        border { color: Theme.line; width: 3 }
      }
      Label {
        text: view.selectIssueText || "Tap here to select a topic"
        x: 44
        width: parent.width - 160
        fontSize: 50
        anchors.verticalCenter: parent.verticalCenter
      }
      Icon {
        name: "down"
        color: Theme.gold
        width: 56; height: 56
        anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
      }
    }
    InputField {
      id: email
      width: parent.width
      placeholder: "Your email address"
      inputMethodHints: Qt.ImhEmailCharactersOnly
    }
    InputField {
      id: phone
      width: parent.width
      placeholder: "Your phone number"
      inputMethodHints: Qt.ImhDialableCharactersOnly
    }
    TextArea { id: description; width: parent.width; height: 460; placeholder: "How can we help?" }
    Row {
      spacing: Theme.gap
      Button {
        caption: "RESET"
        kind: Button.Secondary
        width: 500; height: 150
        onClicked: view.ResetData()
      }
      Button {
        isDefault: true
        caption: "SEND"
        width: view.width - 2 * Theme.margin - 500 - Theme.gap
        height: 150
        onClicked: view.OnSubmitButtonAction()
      }
    }
  }
  Item {
    id: topics
    visible: false
    anchors.fill: parent
    Scrim { onTapped: topics.visible = false }
    Panel {
      anchors.centerIn: parent
      width: 1200
      height: choices.height + 60
      Column {
        id: choices
        y: 30
        width: parent.width
        Repeater {
          model: view.topics
          Tappable {
            id: choice
            required property string modelData
            width: choices.width
            height: 118
            onClicked: {
              view.selectIssueText = modelData
              topics.visible = false
            }
            Rectangle { anchors.fill: parent; color: Theme.raised; visible: choice.isPressed }
            Caption {
              text: choice.modelData
              anchors.centerIn: parent
              fontSize: 62
              color: text === view.selectIssueText ? Theme.gold : Theme.ink
            }
          }
        }
      }
    }
  }
}
