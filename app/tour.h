#pragma once
#include <QString>

// A newcomer's first minutes on a fresh device, then the games of a collector with a history: played by the
// running clock, with a picture of each screen. Returns 0 when he got everywhere.
int PlayTour(const QString& pictures);
