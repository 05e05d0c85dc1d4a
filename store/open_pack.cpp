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

// Deletes an opening when nothing refers to it anymore: neither the image download nor the animation. So it
// ends exactly once, whether it was played to the end, skipped, or destroyed with its scene.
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

// Waits for the pack's images, then starts the animation.
struct ImageDownload {
  std::shared_ptr<const PackOpening> opening;  // `nullptr` once the animation has started
  QPointer<SceneHandler> scene;
  BusyIndicator wait;
  Sprite bottom, top;
  int awaited = 2;

  void Finish() {
    const auto begun = std::exchange(opening, nullptr);
    if (!begun) return;
    wait.End();
    if (!scene) return;
    const bool isWhole = !bottom.IsNull() && !top.IsNull();
    StorePackAnimationHandler::Play(begun, isWhole ? bottom : Sprite(), isWhole ? top : Sprite());
  }
};

}  // namespace

void ShowWhereCardsAre() {
  Inform("INFORMATION", "Your cards are in your album. Don't see them? Open their pack there, under PACKS.");
}

void OpenPack(const PackOpening& wanted) {
  GameManager* game = GameManager::GetInstance();
  const std::shared_ptr<const PackOpening> opening(new PackOpening(wanted), End);
  if (opening->cards.empty()) return;

  const std::shared_ptr<ImageDownload> prelude(
      new ImageDownload{opening, SceneHandler::Get(), BusyIndicator(game)});
  Frames::After(game, kImageTimeout, [prelude] { prelude->Finish(); });
  const auto fetch = [&](const QString& url, Sprite ImageDownload::*part) {
    const auto show = [prelude, part](const QImage& image) {
      prelude.get()->*part = Sprite(image);
      if (--prelude->awaited == 0) prelude->Finish();
    };
    // Not from the cache, because the image may have changed.
    game->apiHandler->DownloadTexture(url, {}, {game, show});
  };
  fetch(opening->pack.abs_pack_bottom_image_url, &ImageDownload::bottom);
  fetch(opening->pack.abs_pack_top_image_url, &ImageDownload::top);
}

void OpenNewPacks(const PackOpening& opening, const QStringList& ids, const QString& source, bool is_fotl) {
  GameManager* game = GameManager::GetInstance();
  struct State {
    bool isOver = false, isRefused = false;
    void Tell() const {
      if (isOver && isRefused) ShowWhereCardsAre();
    }
  };
  const auto state = std::make_shared<State>();
  const auto marked = [=](bool success, const std::vector<Card>& cards) {
    if (success) {
      game->dataHandler->AddLocalUserScore(CommonRewardType::Cards, int(cards.size()), source);
      game->dataHandler->AddLocalUserScore(CommonRewardType::Pack, int(ids.size()), source);
    }
    state->isRefused = !success;
    game->OnNewCards();
    state->Tell();
  };
  APIHandler::GetInstance()->UpdatePackStatusForPackId(ids, is_fotl, {game, marked}, true);
  PackOpening watched = opening;
  watched.ended = {game, [state, ended = opening.ended] {
                     state->isOver = true;
                     state->Tell();
                     ended();
                   }};
  OpenPack(watched);
}
