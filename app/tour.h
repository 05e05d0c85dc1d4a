#pragma once
#include <QString>

// Plays the app in real time: first as a new user, then with the account of an experienced user, who has
// access to all games. Saves a screenshot of every screen in the folder `pictures`. Returns 0 if nothing went
// wrong.
int PlayTour(const QString& pictures);
