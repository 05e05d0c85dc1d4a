#include "home/ads_banners_view.h"

#include "api/api_handler.h"
#include "engine/templates.h"
#include "home/banner_item.h"
#include "shell/game_manager.h"
#include "shell/vip_manager.h"

void ADSBannersView::OnCreated() {
  SetActive(false);
  connect(pageScroll, &ScrollView::dragStarted, this, [this] { autoScrollTask.Stop(); });
  connect(pageScroll, &ScrollView::dragEnded, this, &ADSBannersView::EnableAutoScroll);
}

void ADSBannersView::OnEnableBannerScroll() {
  VIPManager* vip = GameManager::GetInstance()->vipManager;
  vip->OnStatusChanged.Listen({this, [this](bool isVIP) { EnableVIPItem(isVIP); }});
  EnableVIPItem(vip->isUserVIPEnabled);
  APIHandler::GetInstance()->GetBannersData("ads", {this, [this](bool success, const auto& banners) {
                                                      if (success) LoadItems(banners);
                                                    }});
}

void ADSBannersView::LoadItems(const std::vector<BannerDetailsModel>& banners) {
  for (const BannerDetailsModel& banner : banners)
    Templates::Create<BannerItem>("Prefabs/Home/BannerItem", content)->SetView(banner);
  LayOut();
}

void ADSBannersView::EnableVIPItem(bool isVIP) {
  // if the VIP status hasn't changed, only updates the remaining VIP time, which may have been extended
  if (isVIP == !vipItem.isNull()) return ShowVIPTime();
  if (isVIP) {
    const QList<QQuickItem*> banners = content->childItems();
    vipItem = Templates::Create<VIPBannerTimerView>("Prefabs/Home/VipItem", content);
    if (!banners.isEmpty()) vipItem->stackBefore(banners.first());
    ShowVIPTime();
  } else {
    DestroyNow(vipItem);
  }
  LayOut();
}

void ADSBannersView::LayOut() {
  pageScroll->MakeEndless();
  SetActive(pageScroll->count > 0);
  EnableAutoScroll();
}

void ADSBannersView::SetRunning(bool running) {
  if (running == isRunning) return;
  isRunning = running;
  ShowVIPTime();
  EnableAutoScroll();
}

void ADSBannersView::ShowVIPTime() {
  if (vipItem) vipItem->Show(GameManager::GetInstance()->vipManager->endsAt, isRunning);
}

// Restarts the timer that changes the banners, so that the user has time to read a banner after a swipe.
void ADSBannersView::EnableAutoScroll() {
  autoScrollTask.Stop();
  if (isRunning && pageScroll->count > 1) autoScrollTask = RunTask(this, AutoScroll());
}

Task ADSBannersView::AutoScroll() {
  co_await Seconds(4);
  while (true) {
    pageScroll->OnPageSelect(pageScroll->CurrentPage() + 1);
    co_await Seconds(6);
  }
}
