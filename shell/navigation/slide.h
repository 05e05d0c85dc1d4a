#pragma once
class QQuickItem;

// Slide a sub-screen in from the right, or back out. The sub-screen ignores taps while it moves.
void SlideIn(QQuickItem* screen);
void SlideOut(QQuickItem* screen);  // also destroys the screen
// Fades out an alert and destroys it.
void FadeAway(QQuickItem* alert);
