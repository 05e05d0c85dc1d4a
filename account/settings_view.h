#pragma once
#include "account/settings_table_view.h"
#include "shell/navigation/general_base.h"

// The settings scene's main screen; its list steps aside for what is opened from it.
class SettingsView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(SettingsTableView, settingsTableView)

 public:
  void OnOpened(const QVariantMap& data) override;
  void OnAddSubView() override { EnableWayBack(true); }
  void OnRemoveLastSubView() override { EnableWayBack(false); }

 protected:
  void OnFirstActive() override;

 private:
  void EnableWayBack(bool enable);
  void ShowRowsOf(const QString& source);
};
