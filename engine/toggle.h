#pragma once
#include "engine/button.h"

class Toggle;

// Of its toggles at most one is on. It may start with none; once one is on, a tap can't turn it off again
// unless `mayBeNone`.
class ToggleGroup : public QObject {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool mayBeNone MEMBER mayBeNone NOTIFY mayBeNoneChanged)
 public:
  using QObject::QObject;
  Toggle* Active() const;

  bool mayBeNone = false;

 signals:
  void mayBeNoneChanged();

 private:
  friend class Toggle;
  void TurnOffOthers(const Toggle* on);
  QList<Toggle*> toggles_;
};

class Toggle : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(ToggleBase)
  Q_PROPERTY(bool isOn READ IsOn WRITE SetIsOn NOTIFY valueChanged)
  Q_PROPERTY(ToggleGroup* group READ Group WRITE SetGroup NOTIFY groupChanged)
 public:
  explicit Toggle(QQuickItem* parent = nullptr) : Tappable(parent) { sound.clear(); }
  ~Toggle() override;

  bool IsOn() const { return isOn_; }
  void SetIsOn(bool on);  // reported like a tap
  ToggleGroup* Group() const { return group_; }
  void SetGroup(ToggleGroup* group);

 signals:
  void valueChanged(bool isOn);
  void groupChanged();

 protected:
  void OnClicked() override;
  bool PlaysSound() const override { return !IsLocked(); }

 private:
  // A tap can't turn it off.
  bool IsLocked() const { return isOn_ && group_ && !group_->mayBeNone; }

  QPointer<ToggleGroup> group_;
  bool isOn_ = false;
};
