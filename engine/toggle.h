#pragma once
#include "engine/button.h"

class Toggle;

// At most one toggle in a group is on. All may be off at first, but a tap can't turn off the active one
// unless `mayBeNone` is true.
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
  void SetIsOn(bool on);  // emits valueChanged(), like a tap
  ToggleGroup* Group() const { return group_; }
  void SetGroup(ToggleGroup* group);

 signals:
  void valueChanged(bool isOn);
  void groupChanged();

 protected:
  void OnClicked() override;
  bool PlaysSound() const override { return !IsLocked(); }

 private:
  // Returns true if a tap can't turn this toggle off.
  bool IsLocked() const { return isOn_ && group_ && !group_->mayBeNone; }

  QPointer<ToggleGroup> group_;
  bool isOn_ = false;
};
