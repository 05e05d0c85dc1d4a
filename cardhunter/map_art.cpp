#include "cardhunter/map_art.h"

#include <QPainter>
#include <cmath>

#include "engine/dice.h"
#include "shell/ui/celebration/floodlight.h"
#include "shell/ui/glow.h"
#include "shell/ui/icon.h"

namespace {

constexpr int kQuarterWidth = 1806, kTowersHeight = 200, kCloudsHeight = 420;
const QColor kMint = "#6ff2bd";

template <class Paint>
Sprite Draw(int width, int height, Paint paint) {
  QImage image(width, height, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  paint(painter);
  return Sprite(image);
}

Sprite DrawCard(QColor frame, QColor upper, QColor lower, QColor ink) {
  return Draw(300, 420, [&](QPainter& painter) {
    // The transparent margin keeps the edges smooth when the card is rotated.
    const QRectF all(7, 7, 286, 406), inside = all.adjusted(11, 11, -11, -11);
    painter.setBrush(frame);
    painter.drawRoundedRect(all, 26, 26);
    QLinearGradient light(inside.topLeft(), inside.bottomLeft());
    light.setColorAt(0, upper);
    light.setColorAt(1, lower);
    painter.setBrush(light);
    painter.drawRoundedRect(inside, 18, 18);
    Icon::Draw(&painter, {72, 132, 156, 156}, "ball", ink);
    QFont font("Bebas Neue");
    font.setPixelSize(50);
    font.setBold(true);
    painter.setFont(font);
    painter.setPen(ink);
    painter.drawText(QRectF(0, 18, 300, 70), Qt::AlignCenter, "ZKL");
    ink.setAlphaF(0.25f);
    painter.setPen(QPen(ink, 6));
    painter.setBrush(Qt::NoBrush);
    painter.drawEllipse(QPointF(150, 210), 103, 103);
  });
}

// A tower in the skyline. The distant towers (`isFar`) form a row behind the closer ones.
struct Tower {
  QRectF area;
  bool isFar;
};
std::vector<Tower> Skyline() {
  Dice dice(7);
  std::vector<Tower> towers;
  for (const bool isFar : {true, false}) {
    for (int x = -10; x < kQuarterWidth; x += dice.Between(22, 46)) {
      const double hill = std::pow(std::sin(2 * M_PI * x / kQuarterWidth + (isFar ? 2 : 0)), 2),
                   random = dice.Roll(100) / 100.0;
      const double height = 22 + (isFar ? 60 : 24) * hill + 110 * hill * std::pow(random, 4);
      towers.push_back({QRectF(x, kTowersHeight - height, dice.Between(24, 44), height), isFar});
    }
  }
  return towers;
}

}  // namespace

Sprite MapArt::Towers() {
  static const Sprite towers = Draw(kQuarterWidth, kTowersHeight, [](QPainter& painter) {
    painter.setRenderHint(QPainter::Antialiasing, false);
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    for (const auto& [area, isFar] : Skyline()) {
      painter.setBrush(QColor(255, 255, 255, isFar ? 110 : 200));
      for (const int shift : {0, -kQuarterWidth}) {
        painter.drawRect(area.translated(shift, 0));
        if (area.height() > 110)
          painter.drawRect(QRectF(area.center().x() - 2 + shift, area.y() - 26, 4, 26));
      }
    }
  });
  return towers;
}

Sprite MapArt::Windows() {
  static const Sprite windows = Draw(kQuarterWidth, kTowersHeight, [](QPainter& painter) {
    painter.setRenderHint(QPainter::Antialiasing, false);
    Dice dice(3);
    for (const auto& [area, isFar] : Skyline()) {
      for (double x = area.x() + 5; x < area.right() - 5; x += 8)
        for (double y = area.y() + 6; y < kTowersHeight - 12; y += 10)
          if (!isFar && dice.Roll(5) < 2)
            painter.fillRect(QRectF(x, y, 4, 5), dice.Roll(4) ? "#ffd98a" : "#bfe2ff");
    }
  });
  return windows;
}

// Draws long, flat clouds, as they appear near the horizon.
Sprite MapArt::Clouds() {
  static const Sprite clouds = Draw(kQuarterWidth / 2, kCloudsHeight / 2, [](QPainter& painter) {
    Dice dice(11);
    for (int cloud = 0; cloud < 9; ++cloud) {
      const double x = dice.Roll(kQuarterWidth / 2), y = dice.Between(30, kCloudsHeight / 2 - 30),
                   length = dice.Between(70, 190);
      for (int puff = 0; puff < 14; ++puff) {
        const double offset = (dice.Roll(200) - 100) / 100.0,
                     width = length * (0.25 + 0.3 * (1 - std::abs(offset)));
        for (const int shift : {-kQuarterWidth / 2, 0, kQuarterWidth / 2}) {
          painter.save();
          painter.translate(x + shift + offset * length, y + dice.Between(-6, 4) * (1 - std::abs(offset)));
          painter.scale(width, 7 + 9 * (1 - std::abs(offset)));
          painter.fillRect(QRectF(-1, -1, 2, 2), Glow::Light({}, 1, QColor(255, 255, 255, 110)));
          painter.restore();
        }
      }
    }
  });
  return clouds;
}

Sprite MapArt::Stars() {
  static const Sprite stars = Draw(kQuarterWidth, 900, [](QPainter& painter) {
    Dice dice(5);
    for (int star = 0; star < 110; ++star) {
      painter.setBrush(QColor(255, 255, 255, dice.Between(50, 200)));
      const double radius = star % 6 ? 2.5 : 4;
      painter.drawEllipse(QPointF(dice.Between(4, kQuarterWidth - 4), dice.Between(4, 896)), radius, radius);
    }
  });
  return stars;
}

Sprite MapArt::FarCard() {
  static const Sprite card = DrawCard("#5d7bb0", "#2b4a78", "#142646", "#8fa8d8");
  return card;
}

Sprite MapArt::NearCard() {
  static const Sprite card = DrawCard("#ffc45c", "#35c98a", "#0b4b40", Qt::white);
  return card;
}

Sprite MapArt::StreetCard() {
  static const Sprite card = DrawCard("#ffc45c", "#c065d8", "#43206f", Qt::white);
  return card;
}

Sprite MapArt::Light() {
  static const Sprite light = Draw(128, 128, [](QPainter& painter) {
    painter.fillRect(0, 0, 128, 128, Glow::Light({64, 64}, 64, "#ffc45c"));
  });
  return light;
}

Sprite MapArt::Beam() {
  // The beam rises from the center of the image's lower edge.
  static const Sprite beam = Draw(320, 400, [](QPainter& painter) {
    painter.translate(160, 400);
    painter.rotate(180);
    Floodlight::Draw(&painter, {320, 400}, "#ffdc90", 2);
  });
  return beam;
}

Sprite MapArt::Rings() {
  static const Sprite rings = Draw(720, 720, [](QPainter& painter) {
    const auto ring = [&](int radius, double width, double lineOpacity, double fillOpacity) {
      QColor line = kMint, fill = kMint;
      line.setAlphaF(float(lineOpacity));
      fill.setAlphaF(float(fillOpacity));
      painter.setPen(QPen(line, width));
      painter.setBrush(fill);
      painter.drawEllipse(QPointF(360, 360), radius, radius);
    };
    ring(350, 8, 0.8, 0.12);
    ring(224, 5, 0.3, 0);
    painter.translate(360, 360);
    painter.rotate(180);
    Floodlight::Draw(&painter, {184, 164}, "#b8ffe2", 2);
  });
  return rings;
}
