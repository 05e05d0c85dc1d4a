#pragma once
#include <QColor>
#include <QObject>
#include <QQmlEngine>

// The colors and lights of the map at the current time of day.
class DayNightCycle : public QObject {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double currentTime READ CurrentTime WRITE SetCurrentTime NOTIFY changed)  // in hours, 0 to 24
  // Five colors, from the top of the sky to the horizon.
  Q_PROPERTY(QList<QColor> sky READ Sky NOTIFY changed)
  Q_PROPERTY(QColor haze READ Haze NOTIFY changed)
  Q_PROPERTY(QColor veil READ Veil NOTIFY changed)
  Q_PROPERTY(QColor towers READ Towers NOTIFY changed)
  Q_PROPERTY(QColor clouds READ Clouds NOTIFY changed)
  Q_PROPERTY(double stars READ Stars NOTIFY changed)  // brightness, 0 to 1
  Q_PROPERTY(double moon READ Moon NOTIFY changed)
  Q_PROPERTY(double windows READ Windows NOTIFY changed)
  Q_PROPERTY(double day READ Day NOTIFY changed)  // amount of daylight, 0 to 1
 public:
  explicit DayNightCycle(QObject* parent = nullptr);

  double CurrentTime() const { return currentTime_; }
  void SetCurrentTime(double hours);

 signals:
  void changed();

 private:
  enum Color { Haze_, Veil_, Towers_, Clouds_, SkyTop, kColors = SkyTop + 5 };
  enum Lamp { Stars_, Moon_, Windows_, Day_, kLamps };
  struct Light {
    double hour;
    QColor colors[kColors];
    double lamps[kLamps];
  };
  static const Light lights[];
  QList<QColor> Sky() const { return {light_.colors + SkyTop, std::end(light_.colors)}; }
  QColor Haze() const { return light_.colors[Haze_]; }
  QColor Veil() const { return light_.colors[Veil_]; }
  QColor Towers() const { return light_.colors[Towers_]; }
  QColor Clouds() const { return light_.colors[Clouds_]; }
  double Stars() const { return light_.lamps[Stars_]; }
  double Moon() const { return light_.lamps[Moon_]; }
  double Windows() const { return light_.lamps[Windows_]; }
  double Day() const { return light_.lamps[Day_]; }
  void ReadClock();

  double currentTime_ = 0;
  Light light_;
};
