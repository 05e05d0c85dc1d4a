#pragma once
#include "engine/sprite.h"

class QQuickItem;

// Takes a screenshot without the margins around the canvas. The sprite is null if the window is hidden.
Sprite GrabCanvas();

// Slide a sub-screen in from the right, or back out. The sub-screen ignores taps while it moves. `before` is
// a screenshot of the page that was there before. It stays visible until the sub-screen covers it.
void SlideIn(QQuickItem* screen, const Sprite& before);
void SlideOut(QQuickItem* screen);  // also destroys the screen

// Fades from what the window shows now to what it shows next. Call this before you open or close a pop-up or
// an alert.
void CrossFade();
