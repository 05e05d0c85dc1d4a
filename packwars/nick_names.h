#pragma once
#include <QString>

// What a simulated opponent is called, and how he looks.
QString AnyNickName();
QString AnyPicture();  // none: there are no faces on this device
