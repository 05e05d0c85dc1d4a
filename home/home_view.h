#pragma once
#include "engine/picture.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"

// Where every evening starts: the user, and the ways to all that there is to do.
class HomeView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, profilePic)
  Q_PROPERTY(QString nickName MEMBER nickName NOTIFY changed)  // escaped, as all outside text in a label
  Q_PROPERTY(QString team MEMBER team NOTIFY changed)

 public:
  QString nickName, team;
  Q_INVOKABLE void Open(SceneType scene, int tab = 0);

 signals:
  void changed();

 protected:
  void OnFirstActive() override;

 private:
  void Fill();
};
