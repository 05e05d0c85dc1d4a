#pragma once
#include <QColor>
#include <QObject>
#include <QQmlEngine>

// The light of the hour, over the map: what colours the sky has, how the ground looks from afar, and what
// lies over it near by.
class DayNightCycle : public QObject {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double currentTime READ CurrentTime WRITE SetCurrentTime NOTIFY changed)  // hours, 0 to 24
  Q_PROPERTY(QList<QColor> sky READ Sky NOTIFY changed)  // five, from above down to the horizon
  Q_PROPERTY(QColor haze READ Haze NOTIFY changed)
  Q_PROPERTY(QColor towers READ Towers NOTIFY changed)
  Q_PROPERTY(QColor veil READ Veil NOTIFY changed)
  Q_PROPERTY(double stars READ Stars NOTIFY changed)  // how bright they are
 public:
  explicit DayNightCycle(QObject* parent = nullptr);

  double CurrentTime() const { return currentTime_; }
  void SetCurrentTime(double hours);

 signals:
  void changed();

 private:
  struct Light {
    double hour;
    QColor sky[5], haze, towers, veil;
    double stars;
  };
  static const Light lights[];
  QList<QColor> Sky() const { return {light_.sky, light_.sky + 5}; }
  QColor Haze() const { return light_.haze; }
  QColor Towers() const { return light_.towers; }
  QColor Veil() const { return light_.veil; }
  double Stars() const { return light_.stars; }
  void ReadClock();

  double currentTime_ = 0;
  Light light_;
};
