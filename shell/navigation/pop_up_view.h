#pragma once
#include "engine/templates.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

// A form or a notice over the whole screen. Its own button closes it, and so does the back key.
class PopUpView : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT

 public:
  explicit PopUpView(BackOrder order = BackOrder::PopUp) : BackStop(order) {}

  // None while one scene goes and the next comes.
  template <class T = PopUpView>
  static T* Open(const QString& path) {
    T* view = Canvas() ? Templates::Create<T>(path, Canvas()) : nullptr;
    if (view) Fill(view, Canvas());
    return view;
  }

  Q_INVOKABLE void OnCancelAction();
  void OnBack() override { OnCancelAction(); }

 private:
  static QQuickItem* Canvas();
};
