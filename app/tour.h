#pragma once
#include <QString>

// A newcomer's first minute on a fresh device, played by the running clock, with a picture of each screen.
// Returns 0 when he got everywhere and home again.
int PlayTour(const QString& pictures);
