#pragma once
#include "api/models/request_body.h"
#include "api/models/reward.h"

struct BannerDetailsModel {
  FIELD(QString, _id)
  FIELD(QString, type)
  FIELD(QString, abs_image_url)
  FIELD(QString, link_to)
};

struct DealsData {
  FIELD(QString, _id)
  FIELD(QString, nm)
  FIELD(QString, bnrImg)
  FIELD(QString, popUpImg)
  FIELD(QString, app_bndle_id)
  FIELD(double, price)
  FIELD(qint64, deals_expires)
  FIELD(int, oneTimeOffer)
  FIELD(std::vector<DealsReward>, rules)
};

// An activity on the home screen. It is unlocked when the user reaches `level`.
struct Modules {
  FIELD(QString, nm)
  FIELD(int, mod_id)
  FIELD(int, level)
  FIELD(int, ord)

  bool isLocked = true;
};

struct UnlockedModule {
  FIELD(int, uniq_no)
  FIELD(QString, nm)
  FIELD(int, status)
};

struct HomeUnlockedModulesData {
  FIELD(std::vector<UnlockedModule>, available_modules)
  FIELD(std::vector<Modules>, modules)
};

struct ModuleUnlocked {
  FIELD(int, module_locked)  // ID of the activity that was just unlocked
};

struct ModuleUnlockedAttributes : RequestBody<ModuleUnlocked> {};

struct LevelsDetail {
  FIELD(int, start_xp)
  FIELD(int, end_xp)
  FIELD(int, level_number)
  FIELD(QString, level_color)

  int PointsDiff() const { return end_xp - start_xp; }
};

// The XP awarded for an activity.
struct XPInfoModel {
  FIELD(QString, a_name)
  FIELD(int, count)
};
