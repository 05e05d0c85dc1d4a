#pragma once
#include "shell/navigation/pop_up_view.h"

// How something is played. Once it is closed it says so, for a game that has waited meanwhile.
class InfoPanelPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString infoText MEMBER infoText NOTIFY changed)

 public:
  static void Open(const QString& text, Callback<> closed = {});

 signals:
  void changed();

 protected:
  void OnDestroyed() override { closed_(); }

 private:
  QString infoText;
  Callback<> closed_;
};
