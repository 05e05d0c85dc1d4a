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
    sign: view.icon
    list { canFlag: true; cap: 400 }
    field.characterLimit: 500
  }
}
