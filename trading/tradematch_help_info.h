#pragma once
#include "shell/navigation/pop_up_view.h"

// Explains one of the three kinds of trades, step by step.
class TradematchHelpInfo : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString mTitle MEMBER mTitle NOTIFY changed)
  Q_PROPERTY(QString mMessage MEMBER mMessage NOTIFY changed)
  Q_PROPERTY(QStringList mSteps MEMBER mSteps NOTIFY changed)

 public:
  enum Kind { DirectTrade, TradeMatch, OpenTrade };
  Q_ENUM(Kind)
  static void Open(int kind);

 private:
  QString mTitle, mMessage;
  QStringList mSteps;
};
