#pragma once
#include "shell/navigation/base_view.h"

// Downloads and shows the privacy policy.
class PrivacyPolicyView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString page MEMBER page NOTIFY changed)
  Q_PROPERTY(bool isMissing MEMBER isMissing NOTIFY changed)

 public:
  Q_INVOKABLE void Load();
  Q_INVOKABLE void OpenLink(const QString& url);

 protected:
  void OnFirstActive() override { Load(); }

 private:
  QString page;
  bool isMissing = false;
};
