#include "shell/chat/flag_action_view.h"

#include "api/api_handler.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/chat/report_option_view.h"

void FlagActionView::Open(const ChatFlagBody& flag, Callback<> flagged) {
  auto* view = PopUpView::Open<FlagActionView>("Prefabs/Social/FlagActionView");
  if (!view) return;
  view->flag_ = flag;
  view->flagged_ = std::move(flagged);
}

void FlagActionView::OkButtonAction() {
  Destroy(this);
  if (isReport) return ReportOptionView::Open(flag_, flagged_);
  flag_.report_type = "FLAG";
  CallChatFlagAPI(flag_, flagged_);
}

void CallChatFlagAPI(const ChatFlagBody& flag, Callback<> flagged) {
  AnalyticsManager::FireAnalyticsEvent("ChatAction", {{"Action", flag.report ? "Report" : "Flag"}});
  APIHandler* api = APIHandler::GetInstance();
  api->FlagMessage(flag, WithScreenBlocked(api, [=](bool success) {
                     if (success) flagged();
                   }));
}
