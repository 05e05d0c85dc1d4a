#pragma once
#include "api/me.h"
#include "engine/callback.h"
#include "shell/navigation/scene_type.h"

// Who plays on this device, and where he belongs.

// What somebody is asked for next. His session and his record say it, and nothing else does.
enum class NextStep {
  Unknown,  // nobody is signed in, or his record hasn't come
  Name,     // he has signed in to an account that nobody can call yet
  Team,
  SignUp,  // a guest who plays; he may become a member whenever he likes
  Home
};
NextStep NextStepOf(const std::optional<TokenModel>& session,
                    const std::optional<UserDetailsResponseModel>& user);
NextStep MyNextStep();
// The login scene asks for what is missing. Nothing is missing for a guest, who is at home, too.
SceneType SceneOf(NextStep step);

// All that a guest can show is the key that his device made up for him. It is kept apart from his session,
// and opens his account again when that has ended; it goes when somebody signs in as a member.
QString GuestKey();
// With the key that is here, or as a new guest.
void SignInAsGuest(Callback<bool> callback);
void KeepMember(const TokenModel& session);
