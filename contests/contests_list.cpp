#include "contests/contests_list.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "contests/multi_contest_manager.h"
#include "shell/chat/chat_controller.h"
#include "shell/game_manager.h"

void ContestsList::OnCreated() {
  contests.fetch = [this](const Contests::Page& page) { Fetch(page); };
  contests.keep = [](const ContestData& contest) {
    return QStringList{"FREE", "COINS", "INAPP"}.contains(contest.entry_mode);
  };
  contests.key = [](const ContestData& contest) { return contest.contest_id; };
  contests.Show(
      tableView, [](MultiContestCell* cell, const ContestData& contest, int) { cell->Load(contest); },
      noContestObject);
  if (subTabs.isEmpty()) return;
  for (int i = 0; i < subTabs.size(); ++i)
    connect(subTabs[i], &Toggle::valueChanged, this, [this, i](bool isOn) {
      if (isOn) SubTabSelectionAction(EContestSubType(i + 1));
    });
  subTabs[0]->SetIsOn(true);
}

// He may have joined one since, or another one has begun.
void ContestsList::OnActivated() { contests.Restart(); }

void ContestsList::Show(EContestSubType type, const QString& contest_id) {
  joined_ = contest_id;
  if (type != EContestSubType::ALL) subTabs[int(type) - 1]->SetIsOn(true);
  if (isVisible()) contests.Restart();
}

void ContestsList::SubTabSelectionAction(EContestSubType type) {
  if (type == selectedSubTabType) return;
  selectedSubTabType = type;
  emit typeChanged();
  contests.Clear();
  if (isVisible()) contests.Restart();
}

void ContestsList::Fetch(const Contests::Page& page) {
  const auto take = [=, this](bool success, EContestSubType, const MultiContestSchedulesData& found, bool) {
    QStringList channels;
    for (const ContestData& contest : found.contest_schedules)
      if (contest.chat) channels << contest.contest_id;
    if (ChatController* chat = GameManager::GetInstance()->chatController) chat->Subscribe(channels);
    page.Answer(success, found.contest_schedules, false);
    if (success && !contests.IsFetching()) CheckSelectedContest();
  };
  const auto ask = [=, this](bool success, const QString& season_id) {
    if (!success || season_id.isEmpty()) return page.Answer(success, {}, false);
    APIHandler::GetInstance()->GetContestData(
        selectedSubTabType == EContestSubType::ALL ? EContestType::ALL : EContestType::MYCONTEST,
        selectedSubTabType, season_id, Me().team_id, {this, take});
  };
  MultiContestManager::Get()->FindSeason({this, ask});
}

void ContestsList::CheckSelectedContest() {
  const QString joined = std::exchange(joined_, {});
  if (joined.isEmpty()) return;
  const auto contest = std::ranges::find(contests.items, joined, &ContestData::contest_id);
  if (contest != contests.items.end()) MultiContestCell::Enter(*contest);
}

QString ContestsList::EmptyText() const {
  static const char* const texts[] = {"NO CONTESTS AVAILABLE", "YOU HAVE NOT JOINED ANY UPCOMING CONTEST",
                                      "YOU HAVE NOT JOINED ANY CONTESTS THAT ARE LIVE",
                                      "YOU HAVE NO COMPLETED CONTESTS"};
  return texts[int(selectedSubTabType)];
}
