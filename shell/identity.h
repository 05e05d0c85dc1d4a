#pragma once
#include "api/me.h"
#include "engine/callback.h"
#include "shell/navigation/scene_type.h"

// Determines who is using this device, and which screen they should see first.

// The next step that a user must complete before they can play. It depends only on the session and the user's
// record.
enum class NextStep {
  Unknown,  // nobody is signed in, or the user's record hasn't been loaded
  Name,     // signed in, but the account has no nickname yet
  Team,
  SignUp,  // playing as a guest; can sign up at any time
  Home
};
NextStep NextStepOf(const std::optional<TokenModel>& session,
                    const std::optional<UserDetailsResponseModel>& user);
NextStep MyNextStep();
// Returns the home scene if the user can play, even as a guest. Otherwise, returns the login scene, which
// asks for the missing details.
SceneType SceneOf(NextStep step);

// Returns the random key that identifies a guest, or an empty string. The key is the only way into a guest's
// account, so a copy is saved outside the session, in case the session expires. The key is deleted when a
// member signs in.
QString GuestKey();
// Signs in with the saved guest key, or creates a new guest account.
void SignInAsGuest(Callback<bool> callback);
void SaveMemberSession(const TokenModel& session);
