#pragma once
class QQuickItem;

// Sub-screens come in from the right and leave the same way; nothing on them reacts while they move.
void SlideIn(QQuickItem* screen);
void SlideOut(QQuickItem* screen);  // to its end
// An alert that was answered.
void FadeAway(QQuickItem* alert);
