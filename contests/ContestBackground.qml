import Contests

// A contest's background, in the colors of its style. The right side is red while the games are being played.
ContestRowBackground {
  property int style  // a MultiContestCell.Style
  property bool isLive: false
  light: isLive ? "#a12a4a" : ["#7d8db5", "#a06a12", "#1f9a68", "#2f55c8"][style]
  shade: ["#1d2540", "#1f1508", "#0a2f2c", "#101d4a"][style]
}
