#pragma once
#include <QString>

// Plays through the app in real time, first as a new user, then as an experienced user with access to all
// games. Saves a screenshot of every screen in the folder `pictures`. Returns 0 on success.
int PlayTour(const QString& pictures);
