#pragma once
#include <QColor>
#include <QObject>
#include <QQmlEngine>

// The map's colors and lighting at the current time of day.
class DayNightCycle : public QObject {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double currentTime READ CurrentTime WRITE SetCurrentTime NOTIFY changed)  // in hours, 0 to 24
  // Five colors, from the top of the sky to the horizon.
  Q_PROPERTY(QList<QColor> sky READ Sky NOTIFY changed)
  Q_PROPERTY(QColor haze READ Haze NOTIFY changed)
  Q_PROPERTY(QColor overlay READ Overlay NOTIFY changed)
  Q_PROPERTY(QColor towers READ Towers NOTIFY changed)
  Q_PROPERTY(QColor clouds READ Clouds NOTIFY changed)
  Q_PROPERTY(double stars READ Stars NOTIFY changed)  // brightness, 0 to 1
  Q_PROPERTY(double moon READ Moon NOTIFY changed)
  Q_PROPERTY(double windows READ Windows NOTIFY changed)
  Q_PROPERTY(double daylight READ Daylight NOTIFY changed)  // from 0 (night) to 1 (full daylight)
 public:
  explicit DayNightCycle(QObject* parent = nullptr);

  double CurrentTime() const { return currentTime_; }
  void SetCurrentTime(double hours);

 signals:
  void changed();

 private:
  enum Color { Haze_, Overlay_, Towers_, Clouds_, SkyTop, kColorCount = SkyTop + 5 };
  enum Level { Stars_, Moon_, Windows_, Daylight_, kLevelCount };
  struct Lighting {
    double hour;
    QColor colors[kColorCount];
    double levels[kLevelCount];
  };
  static const Lighting schedule[];
  QList<QColor> Sky() const { return {current_.colors + SkyTop, std::end(current_.colors)}; }
  QColor Haze() const { return current_.colors[Haze_]; }
  QColor Overlay() const { return current_.colors[Overlay_]; }
  QColor Towers() const { return current_.colors[Towers_]; }
  QColor Clouds() const { return current_.colors[Clouds_]; }
  double Stars() const { return current_.levels[Stars_]; }
  double Moon() const { return current_.levels[Moon_]; }
  double Windows() const { return current_.levels[Windows_]; }
  double Daylight() const { return current_.levels[Daylight_]; }
  void ReadClock();

  double currentTime_ = 0;
  Lighting current_;
};
