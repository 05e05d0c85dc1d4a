#pragma once
#include <QColor>

#include "api/models/album.h"
#include "api/models/covers.h"
#include "api/models/store_item.h"
#include "engine/animator.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/remote_image_behaviour.h"

// Animates the opening of a box and shows its contents, which the user already owns. Covers the current
// screen and closes automatically.
class Box : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Animator, boxAnimator)
  PART(RemoteImageBehaviour, lidImage)
  // images of the packs in the box; if there are more packs than images, the rest aren't shown
  PARTS(RemoteImageBehaviour, packImages)
  Q_PROPERTY(Box::Content content MEMBER content NOTIFY changed)
  Q_PROPERTY(int count MEMBER count NOTIFY changed)
  Q_PROPERTY(QString title MEMBER title NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color NOTIFY changed)

 public:
  enum Content { Packs, Boxes, HardCovers, Sleeves, Cards };
  Q_ENUM(Content)

  Box() : PopUpView(BackPriority::Busy) {}
  void OnBack() override {}

  // Opens a box bought in the store. `imageUrl` is the image on its lid, and `color` is parsed by
  // hexToColor().
  static void Open(const std::vector<PackDetail>& packs, const QString& imageUrl, const QString& color,
                   int vipSeconds);
  static void OpenCovers(CoverType type);
  // Opens a box with the reward for completing a sub-collection. `title` describes the reward.
  static void OpenReward(const CollectionRewards& reward, const QString& title, Callback<> ended);

  // Parses colors like "#FF8800" or "0xFF880080", where the optional last byte is the opacity. Returns an
  // invalid color for any other text.
  static QColor hexToColor(QString text);

  Q_INVOKABLE void DestroyBox() { Destroy(this); }

 protected:
  void OnDestroyed() override;

 private:
  struct Completion {
    int expireTime = 0;  // VIP time that came with the box, in seconds
    Callback<> callBack;
    void operator()() const;
  };
  static Box* Create(const Completion& completion);
  void SetView(Content content, int count, const QString& title);

  Content content = Packs;
  int count = 1;
  QString title;
  QColor color{198, 47, 69};
  Completion completion;
};
