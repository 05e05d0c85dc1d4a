#pragma once
#include "engine/templates.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

// A full-screen form or notice that is closed by its own button or by the back key.
class PopUpView : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT

 public:
  explicit PopUpView(BackOrder order = BackOrder::PopUp) : BackStop(order) {}

  // Returns nullptr while the scene is changing.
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
