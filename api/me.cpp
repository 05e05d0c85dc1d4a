#include "api/me.h"

UserDetailsResponseModel& Me() {
  static UserDetailsResponseModel nobody;
  if (MyRecord()) return *MyRecord();
  return nobody = {};
}

std::optional<UserDetailsResponseModel>& MyRecord() {
  static std::optional<UserDetailsResponseModel> record;
  return record;
}
