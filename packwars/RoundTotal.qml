import QtQuick
import Ui

// One card's total for the two stats chosen in this round
Item {
  id: sum
  property var parameters: []  // the names of the stats
  property var scores: []  // the card's values for these stats
  property real total
  property real share: 1  // fraction of the total that has been counted up, from 0 to 1
  property bool isKnown: true
  property bool isAhead
  property bool isBehind
  property color tone: "white"
  function statText(at: int): string {
    if (parameters.length < 2) return "";
    const hasScore = isKnown && scores[at] > 0;
    return parameters[at] + (hasScore ? " " + Math.round(scores[at] * share) : "");
  }
  width: 640; height: 260
  opacity: share > 0 ? 1 : 0
  transformOrigin: Item.Bottom
  scale: isAhead ? 1.2 : isBehind ? 0.8 : 1
  Behavior on scale { NumberAnimation { duration: 250; easing.type: Easing.OutBack } }
  Caption {
    visible: sum.isKnown
    text: Math.round(sum.total * sum.share)
    fontSize: 200
    color: sum.tone
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Caption {
    y: 192
    fontSize: 60
    color: sum.tone
    anchors.horizontalCenter: parent.horizontalCenter
    text: sum.statText(0) + "   " + sum.statText(1)
  }
}
