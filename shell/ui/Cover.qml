import Ui

// What a caught card is kept in: a clear sleeve, or a hard cover with a golden frame. It is as good at any width:
//   Cover { isHard: true; width: 120 }
CoverBase {
  width: 450
  height: width * 1.4
}
