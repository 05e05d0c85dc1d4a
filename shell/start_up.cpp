/*
 * Picks the first scene from the user's onboarding state: 0 is left to the rule for first steps, 1
 * leads home only with a registered or guest identity, and any other value leads to login.
 */
#include "shell/start_up.h"

#include "api/models/sign_in.h"
#include "api/models/user.h"

SceneType SceneAtStart(const UserDetailsResponseModel& user, const TokenModel& token) {
  if (user.on_boarding_v2 == 0) return SceneForOnboarding(user);
  if (user.on_boarding_v2 != 1) return SceneType::LoginScene;
  const bool isRegistered = !user.nick_name.isEmpty() && user.source != SourceTypes::GUEST_SOURCE;
  const bool playsAsGuest = !token.guestId.isEmpty() && !token.isSignedUp && token.isGuestGameSession;
  return isRegistered || playsAsGuest ? SceneType::HomeScene : SceneType::LoginScene;
}

SceneType SceneForOnboarding(const UserDetailsResponseModel& user) {
  const bool hasChosen = !user.nick_name.isEmpty() && !user.team_id.isEmpty();
  // One recorded step is enough, even without a nickname and team.
  return user.on_boarding_step_count_v2 != 0 || hasChosen ? SceneType::HomeScene : SceneType::LoginScene;
}
