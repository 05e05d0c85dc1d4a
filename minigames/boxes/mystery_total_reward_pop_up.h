#pragma once
#include "api/models/mystery_box.h"
#include "engine/picture.h"
#include "shell/navigation/pop_up_view.h"

// A row: so many of something.
class TotalRewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, rewardIcon)
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)

 public:
  void SetData(const Sprite& icon, const QString& title, const QString& description);

 signals:
  void changed();

 private:
  QString titleText, descriptionText;
};

// All that a game of the mystery boxes has brought so far.
class MysteryTotalRewardPopUp : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, rows)

 public:
  // Nothing opens while there is nothing to show.
  static void Open(const std::vector<MysteryBasket>& rewards);

 private:
  void SetData(const std::vector<MysteryBasket>& rewards);
  void AddRow(CommonRewardType kind, int count, const QString& name);
};
