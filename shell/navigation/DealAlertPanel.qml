import Navigation
import Ui

// A deal, with its picture.
AlertBody {
  frame.border.color: Theme.gold
}
