import Ui

// The clear sleeve or gold-framed hard cover that holds a caught card. Looks sharp at any size:
//   Cover { isHard: true; width: 120 }
CoverBase {
  width: 450
  height: width * 1.4
}
