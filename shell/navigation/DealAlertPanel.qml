import Shell
import Ui

// A deal: its picture, which says what is in it, and its price.
AlertBody {
  frame.border.color: Theme.gold
  picture { width: 1240; height: 560 }
  words.fontSize: Theme.title
}
