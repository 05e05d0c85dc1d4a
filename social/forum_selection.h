#pragma once
#include "engine/button.h"
#include "engine/label.h"
#include "shell/user_picture.h"

// Shows a forum and the users who posted there last. A tap opens the forum.
class ForumItem : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PARTS(UserPicture, faces)
  PART(Label, lastAuthor)
  Q_PROPERTY(QString channel MEMBER channel)
  Q_PROPERTY(QString name MEMBER name NOTIFY named)
  Q_PROPERTY(QString icon MEMBER icon NOTIFY named)
 public:
  using Tappable::Tappable;
  void Load();

  QString channel, name, icon;

 signals:
  void named();

 protected:
  void OnClicked() override;
};

class ForumSelection : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(ForumItem, forums)
 public:
  using Node::Node;

 protected:
  void OnFirstActive() override;
  void OnActivated() override { Load(); }

 private:
  void Load();
};
