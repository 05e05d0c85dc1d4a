#pragma once
#include <QString>

// Return a random nickname and profile picture for a simulated opponent.
QString RandomNickName();
QString RandomPicture();  // returns an empty string if no pictures are stored on the device
