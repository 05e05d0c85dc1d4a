#include "store/open_pack.h"

#include "api/api_handler.h"
#include "engine/frames.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/vip_manager.h"
#include "store/store_pack_animation_handler.h"

namespace {

constexpr double kImageTimeout = 5;

// Custom deleter for a shared PackOpening. It runs once both the image download and the animation have
// released the object. This ensures that `ended` is called exactly once, even if the animation is
// interrupted.
void End(const PackOpening* opening) {
  GameManager* game = GameManager::GetInstance();
  // Deferred, because this may run while the scene is being destroyed.
  if (game)
    Frames::Next(game, [game, opening = *opening] {
      if (game->IsTokenAvailable()) {
        game->vipManager->Celebrate(opening.vipSeconds);
        if (!opening.isSeen) ShowWhereCardsAre();
      }
      opening.ended();
    });
  delete opening;
}

// Starts the animation once the pack's images have loaded, or after a timeout.
struct ImageDownload {
  std::shared_ptr<const PackOpening> opening;  // `nullptr` once the animation has started
  QPointer<SceneHandler> scene;
  BusyIndicator busy;
  Sprite bottom, top;
  int pendingImages = 2;

  void Finish() {
    const auto started = std::exchange(opening, nullptr);
    if (!started) return;
    busy.End();
    if (!scene) return;
    const bool hasBothImages = !bottom.IsNull() && !top.IsNull();
    StorePackAnimationHandler::Play(started, hasBothImages ? bottom : Sprite(),
                                    hasBothImages ? top : Sprite());
  }
};

}  // namespace

void ShowWhereCardsAre() {
  Inform("INFORMATION", "Your cards are in your album. Don't see them? Open your pack there, under PACKS.");
}

void OpenPack(const PackOpening& request) {
  GameManager* game = GameManager::GetInstance();
  const std::shared_ptr<const PackOpening> opening(new PackOpening(request), End);
  if (opening->cards.empty()) return;

  const std::shared_ptr<ImageDownload> download(
      new ImageDownload{opening, SceneHandler::Get(), BusyIndicator(game)});
  Frames::After(game, kImageTimeout, [download] { download->Finish(); });
  const auto fetch = [&](const QString& url, Sprite ImageDownload::*target) {
    const auto show = [download, target](const QImage& image) {
      download.get()->*target = Sprite(image);
      if (--download->pendingImages == 0) download->Finish();
    };
    // Bypasses the image cache, because the image may have changed on the server.
    APIHandler::GetInstance()->DownloadTexture(url, {}, {game, show});
  };
  fetch(opening->pack.abs_pack_bottom_image_url, &ImageDownload::bottom);
  fetch(opening->pack.abs_pack_top_image_url, &ImageDownload::top);
}

void OpenNewPacks(const PackOpening& opening, const QStringList& ids, const QString& source, bool is_fotl) {
  GameManager* game = GameManager::GetInstance();
  struct State {
    bool isOver = false, hasFailed = false;
    void ShowMessageIfNeeded() const {
      if (isOver && hasFailed) ShowWhereCardsAre();
    }
  };
  const auto state = std::make_shared<State>();
  const auto marked = [=](bool success, const std::vector<Card>& cards) {
    if (success) {
      game->dataHandler->AddLocalUserScore(CommonRewardType::Cards, int(cards.size()), source);
      game->dataHandler->AddLocalUserScore(CommonRewardType::Pack, int(ids.size()), source);
    }
    state->hasFailed = !success;
    game->OnNewCards();
    state->ShowMessageIfNeeded();
  };
  APIHandler::GetInstance()->UpdatePackStatusForPackId(ids, is_fotl, {game, marked}, true);
  PackOpening tracked = opening;
  tracked.ended = {game, [state, ended = opening.ended] {
                     state->isOver = true;
                     state->ShowMessageIfNeeded();
                     ended();
                   }};
  OpenPack(tracked);
}
