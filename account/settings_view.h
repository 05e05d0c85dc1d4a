#pragma once
#include "account/settings_table_view.h"
#include "shell/navigation/general_base.h"

// The settings scene's main screen; its list steps aside for what is opened from it.
class SettingsView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(SettingsTableView, settingsTableView)
  Q_PROPERTY(bool hasSignedUp MEMBER hasSignedUp NOTIFY changed)  // a guest who only has to sign in

 public:
  void OnOpened(const QVariantMap& data) override;
  void OnAddSubView() override { EnableWayBack(true); }
  void OnRemoveLastSubView() override { EnableWayBack(false); }

 signals:
  void changed();

 protected:
  void OnFirstActive() override;

 private:
  void EnableWayBack(bool enable);
  void ShowRowsOf(const QString& source);

  bool hasSignedUp = false;
};
