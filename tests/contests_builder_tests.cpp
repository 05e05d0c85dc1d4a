#include "api/api_handler.h"
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "contests/contest_team_creation.h"
#include "gameserver/database.h"
#include "shell/navigation/scene_controller.h"
#include "tests/phone.h"

namespace {

// A collector in the contest scene.
struct Builder {
  Builder() {
    phone.PlayAsDemo();
    SceneController::Get()->SwitchScene(SceneType::ContestScene);
    phone.Wait(3);
  }

  ContestData Contest(const QString& kind) {
    ContestData found;
    const auto answer = [&](bool, EContestSubType, const MultiContestSchedulesData& list, bool) {
      for (const ContestData& contest : list.contest_schedules)
        if (contest.contest_id.startsWith(kind) && contest.status == u"SCHEDULED") found = contest;
    };
    APIHandler::GetInstance()->GetContestData(EContestType::ALL, EContestSubType::ALL, "2026-27", "1",
                                              {APIHandler::GetInstance(), answer});
    phone.Wait(1);
    return found;
  }

  Phone phone;
};

}  // namespace

TEST(TeamBuilder, FillsAPlace) {
  Builder builder;
  Phone& phone = builder.phone;
  ContestTeamCreation::Open(builder.Contest("daily"));
  phone.Tap("SKIP").Wait(2).Picture("empty");
  auto* view = FindBelow<ContestTeamCreation>(Stage::Get()->Canvas());
  ASSERT_TRUE(view);
  const auto pick = [&](int index) {
    auto* cell = view->haveCardsTableView->list->tableView->CellAt(index);
    if (!cell) return void(ADD_FAILURE() << "no card " << index);
    phone.Tap(cell->objectName());
  };
  pick(1);
  phone.Wait(0.2).Picture("flies").Wait(0.3).Picture("lands").Wait(1).Picture("one");
  for (const char* place : {"SG", "SF", "PF", "C"}) {
    phone.Tap(place).Wait(1.5);
    for (int i = 1; i < 6 && view->property("lineUp").value<LineUp*>()->At(
                                 view->m_PositionScroll->Selected()) == std::nullopt;
         ++i) {
      pick(i);
      phone.Wait(1);
      if (phone.IsSeeing("INFORMATION")) phone.Tap("OK").Wait(0.5);
    }
  }
  phone.Wait(1).Picture("five");
}
