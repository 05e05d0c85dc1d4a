/*
 * Gives access to the session, which is read from its encrypted file on each call, and to the
 * signed-in user's record, which is held in memory and shared by all callers.
 */
#include "api/me.h"

#include "api/app_config.h"
#include "api/file_encryptor.h"

std::optional<TokenModel> MySession() {
  return FileEncryptor::ReadRecord<TokenModel>(AppConfig::Instance().TokenPath());
}

UserDetailsResponseModel& Me() {
  static UserDetailsResponseModel blank;
  if (MyRecord()) return *MyRecord();
  return blank = {};
}

std::optional<UserDetailsResponseModel>& MyRecord() {
  static std::optional<UserDetailsResponseModel> record;
  return record;
}
