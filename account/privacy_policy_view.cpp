#include "account/privacy_policy_view.h"

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/browser.h"
#include "engine/web.h"
#include "shell/game_manager.h"

void PrivacyPolicyView::Load() {
  GameManager* game = GameManager::GetInstance();
  game->StartLoadingSpinner();
  Web::Send({.url = AppConfig::Resolve(Settings::PrivacyPolicy())},
            [game = QPointer(game), self = QPointer(this)](const WebReply& reply) {
              if (!game || !self) return;
              game->StopLoadingSpinner();
              self->isMissing = !reply.IsGood();
              self->page = self->isMissing ? QString() : QString::fromUtf8(reply.body);
              emit self->loaded();
            });
}

void PrivacyPolicyView::OpenLink(const QString& address) { OpenInBrowser(address); }
