import Shell
import Ui

// An alert that offers a deal. The picture shows what it includes, the text is its price.
AlertBody {
  frame.border.color: Theme.gold
  picture { width: 1240; height: 560 }
  words.fontSize: Theme.title
}
