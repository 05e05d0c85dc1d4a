import Ui

// The protective cover of a card caught in the card hunt: a clear sleeve or, if `isHard` is set, a hard cover
// with a gold frame. Looks sharp at any size:
//   Cover { isHard: true; width: 120 }
CoverBase {
  width: 450
  height: width * 1.4
}
