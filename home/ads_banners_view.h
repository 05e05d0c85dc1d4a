#pragma once
#include "api/models/home.h"
#include "engine/task.h"
#include "home/vip_banner_timer_view.h"
#include "shell/ui/page_scroll.h"

// Ad banners that change automatically or when the user swipes. For VIPs, the first one shows how much VIP
// time is left. Hidden if there are no banners.
class ADSBannersView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, content)
  PART(PageScroll, pageScroll)
 public:
  using Node::Node;
  void OnEnableBannerScroll();
  // Starts or stops automatic scrolling and the VIP countdown. Stop them while the user can't see the
  // banners.
  void SetRunning(bool running);

 protected:
  void OnCreated() override;

 private:
  void LoadItems(const std::vector<BannerDetailsModel>& banners);
  void EnableVIPItem(bool isVIP);
  void LayOut();
  void ShowVIPTime();
  void EnableAutoScroll();
  Task AutoScroll();

  bool isRunning = false;
  QPointer<VIPBannerTimerView> vipItem;
  RunningTask autoScrollTask;
};
