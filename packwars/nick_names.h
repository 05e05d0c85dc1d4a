#pragma once
#include <QString>

// These functions return a random nickname and the file name of a random profile picture for a simulated
// opponent.
QString RandomNickName();
QString RandomPicture();  // returns an empty string if no pictures are stored on the device
