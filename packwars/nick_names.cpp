#include "packwars/nick_names.h"

#include <QDir>

#include "api/app_config.h"
#include "engine/random_numbers.h"
#include "shell/game_manager.h"

QString RandomNickName() {
  static const QStringList names = {"SWISHSALLY",    "BUZZERBEATRIX", "PUTBACKPAM",   "PUMPFAKEPETE",
                                    "BASELINEBEA",   "FULLCOURTFIN",  "SKYHOOKSUE",   "ALLEYUPALMA",
                                    "THREEPOINTTIA", "BOXOUTBORIS",   "FASTBREAKFAY", "CROSSOVERCAL",
                                    "DIMEDROPPER",   "REBOUNDROXY",   "HALFTIMEHANK"};
  return names[RandomNumbers::Below(int(names.size()))];
}

QString RandomPicture() {
  QStringList files = QDir(AppConfig::Instance().ProfilePicsPath()).entryList(QDir::Files, QDir::Name);
  files.removeAll(GameManager::FB_PROFILE_IMAGE_NAME);  // the user's own picture
  return files.isEmpty() ? QString() : files[RandomNumbers::Below(int(files.size()))];
}
