#pragma once
#include "shell/navigation/scene_type.h"

struct TokenModel;
struct UserDetailsResponseModel;

// Where a user with a session lands when the app starts: at home, or at the login scene, whose landing screen
// knows the way on.
SceneType SceneAtStart(const UserDetailsResponseModel& user, const TokenModel& token);

// The same for a user who has not finished his first steps.
SceneType SceneForOnboarding(const UserDetailsResponseModel& user);
