#include "account/privacy_policy_view.h"

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/browser.h"
#include "engine/web.h"
#include "shell/busy_indicator.h"

void PrivacyPolicyView::Load() {
  const auto show = [this](const WebReply& reply) {
    isMissing = !reply.IsGood();
    page = isMissing ? QString() : QString::fromUtf8(reply.body);
    emit changed();
  };
  Web::Send({.url = AppConfig::FillPlaceholders(Settings::PrivacyPolicy())}, WithSpinner(this, show));
}

void PrivacyPolicyView::OpenLink(const QString& url) { OpenInBrowser(url); }
