#pragma once
#include "engine/button.h"
#include "shell/user_picture.h"

// Shows a forum and the users who posted there last. A tap opens the forum.
class ForumItem : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PARTS(UserPicture, faces)
  Q_PROPERTY(QString channel MEMBER channel)
  Q_PROPERTY(QString name MEMBER name NOTIFY changed)
  Q_PROPERTY(QString icon MEMBER icon NOTIFY changed)
  Q_PROPERTY(QString lastAuthor MEMBER lastAuthor NOTIFY changed)  // escaped, with the time of the last post
 public:
  using Tappable::Tappable;
  void Load();

  QString channel, name, icon;

 protected:
  void OnClicked() override;

 private:
  QString lastAuthor;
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
