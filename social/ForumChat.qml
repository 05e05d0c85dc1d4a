import QtQuick
import Social

Chathandler {
  id: view
  content: body.list
  textField: body.field
  ChatBody { id: body; room: view; anchors.fill: parent; title: view.title; list.canFlag: true; list.cap: 400; field.characterLimit: 500 }
}
