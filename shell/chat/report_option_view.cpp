#include "shell/chat/report_option_view.h"

#include "shell/chat/flag_action_view.h"

void ReportOptionView::Open(const ChatFlagBody& flag, Callback<> flagged) {
  auto* view = PopUpView::Open<ReportOptionView>("Prefabs/Social/ReportOptionView");
  if (!view) return;
  view->flag_ = flag;
  view->flagged_ = std::move(flagged);
}

void ReportOptionView::OkButtonAction() {
  Destroy(this);
  flag_.report = true;
  flag_.report_type = selection;
  flag_.comments = comments->Text().trimmed();
  CallChatFlagAPI(flag_, flagged_);
}
