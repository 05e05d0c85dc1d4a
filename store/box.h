#pragma once
#include <QColor>

#include "api/models/album.h"
#include "api/models/covers.h"
#include "api/models/store_item.h"
#include "engine/animator.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/remote_image_behaviour.h"

// A box that opens before the player's eyes and shows what is in it. That is his already; the box ends by
// itself, and nothing on the screen below has to be given back, for it only lies over it.
class Box : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Animator, boxAnimator)
  PART(RemoteImageBehaviour, lidImage)
  PARTS(RemoteImageBehaviour, packImages)  // as many packs as it shows at most
  Q_PROPERTY(Content content MEMBER content NOTIFY changed)
  Q_PROPERTY(int count MEMBER count NOTIFY changed)
  Q_PROPERTY(QString title MEMBER title NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color NOTIFY changed)

 public:
  enum Content { Packs, Boxes, HardCovers, Sleeves, Cards };
  Q_ENUM(Content)

  Box() : PopUpView(BackOrder::Busy) {}
  void OnBack() override {}

  // From the store, painted with its picture and colour. Its packs are in the inventory already.
  static void Open(const std::vector<PackDetail>& packs, const QString& imageUrl, const QString& color,
                   int vipSeconds);
  static void OpenCovers(CoverType type);
  // What completing a sub-collection earned, in words, too.
  static void OpenReward(const CollectionRewards& reward, const QString& title, Callback<> ended);

  // "#FF8800" or "0xFF880080", whose last byte is the opacity; what is no colour gives none.
  static QColor hexToColor(QString text);

  Q_INVOKABLE void DestroyBox() { Destroy(this); }

 signals:
  void changed();

 protected:
  void OnFirstActive() override;
  void OnDestroyed() override;

 private:
  struct Ending {
    int expireTime = 0;  // VIP seconds
    Callback<> callBack;
    void operator()() const;
  };
  static Box* Create(const Ending& ending);
  void SetView(Content content, int count, const QString& title);

  Content content = Packs;
  int count = 1;
  QString title;
  QColor color{198, 47, 69};
  Ending ending;
};
