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

constexpr double kPatience = 5;

// An opening is over when nobody holds it any more: neither who waits for its art nor the screen that plays
// it. So it ends once, whatever becomes of them: played to its end, skipped, or gone with its scene.
void End(const PackOpening* opening) {
  GameManager* game = GameManager::GetInstance();
  // Not at once: the scene that it stood on may just be going.
  if (game)
    Frames::Next(game, [game, opening = *opening] {
      if (game->IsTokenAvailable()) {
        game->vipManager->Celebrate(opening.vipSeconds);
        if (!opening.isSeen) TellWhereCardsAre();
      }
      opening.ended();
    });
  delete opening;
}

// What goes before: its art is fetched.
struct Prelude {
  std::shared_ptr<const PackOpening> opening;  // none: it has begun
  QPointer<SceneHandler> scene;
  Wait wait;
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

void TellWhereCardsAre() {
  Inform("INFORMATION",
         "Your cards are in the album. If you don't see them, open their pack there, under PACKS.");
}

void OpenPack(const PackOpening& wanted) {
  GameManager* game = GameManager::GetInstance();
  const std::shared_ptr<const PackOpening> opening(new PackOpening(wanted), End);
  if (opening->cards.empty()) return;

  const std::shared_ptr<Prelude> prelude(new Prelude{opening, SceneHandler::Get(), Wait(game)});
  Frames::After(game, kPatience, [prelude] { prelude->Finish(); });
  const auto fetch = [&](const QString& url, Sprite Prelude::*part) {
    const auto show = [prelude, part](const QImage& image) {
      prelude.get()->*part = Sprite(image);
      if (--prelude->awaited == 0) prelude->Finish();
    };
    game->apiHandler->DownloadTexture(url, {}, {game, show});  // afresh: it may have changed
  };
  fetch(opening->pack.abs_pack_bottom_image_url, &Prelude::bottom);
  fetch(opening->pack.abs_pack_top_image_url, &Prelude::top);
}

void OpenNewPacks(const PackOpening& opening, const QStringList& ids, const QString& source, bool is_fotl) {
  GameManager* game = GameManager::GetInstance();
  struct State {
    bool isOver = false, isRefused = false;
    void Tell() const {
      if (isOver && isRefused) TellWhereCardsAre();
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
