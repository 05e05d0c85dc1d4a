import QtQuick
import Chat
import Social

Chathandler {
  id: view
  content: body.list
  textField: body.field
  ChatBody {
    id: body
    room: view
    anchors.fill: parent
    sign: "trophy"
    list { canFlag: true; cap: 200 }
    field.characterLimit: 300
  }
}
