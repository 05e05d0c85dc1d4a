#include "shell/ui/resource_pictures.h"

#include <QHash>
#include <QPainter>

#include "api/home_module.h"
#include "shell/ui/icon.h"

namespace {

struct Look {
  const char* icon;
  QColor upper, lower, ink = Qt::white;
};

// Most images are an icon on a colored disk, so that they match the rest of the app.
const QHash<QString, Look>& Looks() {
  static const QHash<QString, Look> looks = {
      {"Images/Social/dummypic", {"player", "#2c3a66", "#16213f"}},
      {"Images/RewardIcons/XP_Reward", {"star-full", "#6d39c9", "#2b1360"}},
      {"Images/RewardIcons/Coin_Reward", {"coin", "#fff0a0", "#f0a020", "#a85a06"}},
      {"Images/RewardIcons/Pack_Reward", {"pack", "#1fa2c4", "#0a4a66"}},
      {"Images/RewardIcons/Box_Reward", {"box", "#c62f45", "#5d0f24"}},
      {"Images/RewardIcons/Covers_Reward", {"cards", "#35a06a", "#0d4b32"}},
      {"Images/RewardIcons/HardCover_Reward", {"cards", "#1fa2c4", "#0a4a66"}},
      {"Images/RewardIcons/Card_Reward", {"album", "#d93f8c", "#5c1044"}},
      {"Images/RewardIcons/Fumble_Reward", {"whistle", "#ff4d5e", "#7a0f1e"}},
      {"Images/RewardIcons/VIP_Reward", {"star-full", "#f99d30", "#8a4a08"}},
      {"Images/RewardIcons/Spin_Reward", {"wheel", "#6d39c9", "#2b1360"}},
      {"Images/Activities/Friends", {"social", "#3450b5", "#142060"}},
      {"Images/Activities/SubCollection", {"album", "#35a06a", "#0d4b32"}},
      {"Images/Activities/FotlPack", {"pack", "#f99d30", "#8a4a08"}},
      {"Images/Activities/Team", {"user", "#c62f45", "#5d0f24"}},
      {ModulePicture(HomeModule::CardHunter), {"pin", "#35a06a", "#0d4b32"}},
      {ModulePicture(HomeModule::Contests), {"trophy", "#ffb24a", "#a84d04"}},
      {ModulePicture(HomeModule::PackWars), {"swords", "#e0455c", "#5d0f24"}},
      {ModulePicture(HomeModule::Trading), {"trade", "#1fa2c4", "#0a4a66"}},
      {ModulePicture(HomeModule::MysteryBox), {"gift", "#e858a4", "#5c1044"}},
      {ModulePicture(HomeModule::Quests), {"quest", "#8657dd", "#2b1360"}},
      {ModulePicture(HomeModule::Auctions), {"hammer", "#4f6fe0", "#142060"}},
      {ModulePicture(HomeModule::MiniGames), {"ball", "#f58f2c", "#7a3305"}},
  };
  return looks;
}

}  // namespace

QString ModulePicture(int id) { return "Images/HomeModules/" + QString::number(id); }

QList<QColor> ModuleColors::Of(int id) {
  const auto found = Looks().constFind(ModulePicture(id));
  return found == Looks().constEnd() ? QList<QColor>() : QList<QColor>{found->upper, found->lower};
}

QImage DrawResourcePicture(const QString& path) {
  const auto found = Looks().constFind(path);
  if (found == Looks().constEnd()) return {};

  constexpr int kSide = 384;
  QImage image(kSide, kSide, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  QLinearGradient light(0, 0, kSide * 0.4, kSide);
  light.setColorAt(0, found->upper);
  light.setColorAt(1, found->lower);
  painter.setPen(Qt::NoPen);
  painter.setBrush(light);
  const QRectF all = image.rect();
  // the default avatar fills the whole square, because it's cropped to a circle when shown
  if (found->icon == QLatin1String("player")) {
    painter.drawRect(all);
    Icon::Draw(&painter, all.adjusted(40, 80, -40, 0), found->icon, QColor("#8fa0cc"));
    return image;
  }
  painter.drawEllipse(all.adjusted(8, 8, -8, -8));
  painter.setBrush(Qt::NoBrush);
  painter.setPen(QPen(QColor(255, 255, 255, 70), 8));
  painter.drawEllipse(all.adjusted(24, 24, -24, -24));
  // A drop shadow separates the icon from its background.
  Icon::Draw(&painter, all.adjusted(92, 100, -92, -84), found->icon, QColor(0, 0, 0, 70), 2.2);
  Icon::Draw(&painter, all.adjusted(92, 92, -92, -92), found->icon, found->ink, 2.2);
  return image;
}
