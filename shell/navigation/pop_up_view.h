#pragma once
#include "engine/templates.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"
#include "shell/navigation/slide.h"

// A full-screen form or notice that is closed by its own button or by the back key.
class PopUpView : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT

 public:
  explicit PopUpView(BackPriority priority = BackPriority::PopUp) : BackHandler(priority) {}

  // Opens the pop-up whose QML template is at `path`. Returns nullptr while the scene is changing.
  template <class T = PopUpView>
  static T* Open(const QString& path, QQuickItem* canvas = Canvas()) {
    if (!canvas) return nullptr;
    CrossFade();
    T* view = Templates::Create<T>(path, canvas);
    if (view) FillParent(view, canvas);
    return view;
  }

  Q_INVOKABLE void OnCancelAction();
  void OnBack() override { OnCancelAction(); }

 protected:
  void OnDismissed() override;

 private:
  static QQuickItem* Canvas();
};
