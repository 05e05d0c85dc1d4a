#pragma once
#include <QVariantMap>

#include "engine/node.h"

// The six forums.
class ForumSelection : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QVariantMap lastWords READ LastWords NOTIFY heard)  // by channel
 public:
  using Node::Node;
  Q_INVOKABLE void TapAction(const QString& channel, const QString& name);

 signals:
  void heard();

 protected:
  void OnActivated() override { emit heard(); }

 private:
  QVariantMap LastWords() const;
};
