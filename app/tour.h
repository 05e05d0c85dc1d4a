#pragma once
#include <QString>

// A newcomer's first minute on a fresh device, played by itself, with a picture of each screen. Returns 0
// when it ended on the home scene.
int PlayTour(const QString& pictures);
