#pragma once
#include "api/record.h"

enum class ESocialNetworkType { None, Facebook, GPlus, Apple };
enum class ELoginType { None, Email, Social, Guest };

// A session, as received at sign-in and saved on the device.
struct TokenModel {
  FIELD(QString, token)
  FIELD(QString, refreshToken)
  FIELD(bool, isLoggedIn)
  FIELD(QString, guestId)
  FIELD(QString, firstName)
  FIELD(QString, lastName)
  FIELD(bool, isSignedUp)
  FIELD(bool, isGuestGameSession)
  FIELD(QString, email)
  FIELD(ESocialNetworkType, eSocialNetworkType)
  FIELD(ELoginType, eLoginType)
};

struct EmailLoginModel {
  FIELD(QString, loginType)
  FIELD(QString, username)
  FIELD(QString, password)
};

struct GuestLoginModel {
  FIELD(QString, loginType)
  FIELD(QString, guestId)
};

struct SocialLoginModel {
  FIELD(QString, loginType)
  FIELD(QString, socialNetworkId)
  FIELD(QString, oAuthProvider)
  FIELD(QString, guestId)
  FIELD(QString, username)
  FIELD(QString, firstName)
  FIELD(QString, lastName)
  FIELD(QString, at)  // the token from the sign-in provider
};

struct RegisterModel {
  FIELD(QString, firstName)
  FIELD(QString, secondName)
  FIELD(QString, phone)
  FIELD(QString, email)
  FIELD(QString, password)
  FIELD(QString, address1)
  FIELD(QString, address2)
  FIELD(QString, city)
  FIELD(QString, state)
  FIELD(QString, country)
  FIELD(int, zip)
  FIELD(QString, guestId)
};

struct UpdatePasswordModel {
  FIELD(QString, oldPassword)
  FIELD(QString, newPassword)
};
