#pragma once
#include "shell/navigation/pop_up_view.h"

// Shows a game's rules. Calls `closed` when the user closes the pop-up, so that a paused game can resume.
class InfoPanelPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString infoText MEMBER infoText NOTIFY changed)

 public:
  static void Open(const QString& text, Callback<> closed = {});

 protected:
  void OnDestroyed() override { closed_(); }

 private:
  QString infoText;
  Callback<> closed_;
};
