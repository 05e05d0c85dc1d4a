#pragma once
#include "api/models/home.h"
#include "engine/task.h"
#include "home/vip_banner_timer_view.h"
#include "shell/ui/page_scroll.h"

// The league's banners, round and round, by themselves or with a finger. For a VIP the time that he has left
// leads them. With nothing to show it isn't there.
class ADSBannersView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, content)
  PART(PageScroll, pageScroll)
 public:
  using Node::Node;
  void OnEnableBannerScroll();
  void SetAwake(bool awake);  // nothing turns or counts while nobody can see it

 protected:
  void OnCreated() override;

 private:
  void LoadItems(const std::vector<BannerDetailsModel>& banners);
  void EnableVIPItem(bool isVIP);
  void LayOut();
  void ShowVIPTime();
  void EnableAutoScroll();
  Task Turn();

  bool isAwake = false;
  QPointer<VIPBannerTimerView> vipItem;
  RunningTask turning;
};
