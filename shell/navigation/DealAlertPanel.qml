import Shell
import Ui

// An alert that offers a deal. Shows a picture of the deal's contents above the price.
AlertBody {
  frame.border.color: Theme.gold
  picture { width: 1240; height: 560 }
  words.fontSize: Theme.title
}
