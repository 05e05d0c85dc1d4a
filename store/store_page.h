#pragma once
#include "api/models/others.h"
#include "shell/navigation/base_view.h"

// What one tab of the store shows.
class StorePage : public BaseView {
  Q_OBJECT
 public:
  using BaseView::BaseView;
  // What led the player to the store, and what he was sent to, if anything: it comes first and is marked.
  virtual void SetData(const QString& drivenFrom, const Others& deepLink) = 0;
};
