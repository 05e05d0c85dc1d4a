#include "packwars/nick_names.h"

#include <QDir>

#include "api/app_config.h"
#include "engine/luck.h"
#include "shell/game_manager.h"

QString AnyNickName() {
  static const QStringList names = {"NETRIPPER",     "BUZZERBEATRIX", "GLASSCLEANER", "PUMPFAKEPETE",
                                    "BASELINEBEA",   "FULLCOURTFIN",  "SKYHOOKSUE",   "ALLEYUPALMA",
                                    "THREEPOINTTIA", "BOXOUTBORIS",   "FASTBREAKFAY", "CROSSOVERCAL",
                                    "DIMEDROPPER",   "REBOUNDROXY",   "HALFTIMEHANK"};
  return names[Luck::Below(int(names.size()))];
}

QString AnyPicture() {
  QStringList files = QDir(AppConfig::Instance().ProfilePicsPath()).entryList(QDir::Files, QDir::Name);
  files.removeAll(GameManager::FB_PROFILE_IMAGE_NAME);  // the user's own picture
  return files.isEmpty() ? QString() : files[Luck::Below(int(files.size()))];
}
