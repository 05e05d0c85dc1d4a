import QtQuick
import Chat
import Social

Chathandler {
  id: view
  content: body.list
  textField: body.field
  partnerPicture: body.face
  ChatBody { id: body; room: view; anchors.fill: parent; list.cap: 200; field.characterLimit: 500 }
}
