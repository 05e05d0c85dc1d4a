import Chat
import Ui

ChatListBase {
  id: list
  clip: true
  ScrollBar { view: list }
}
