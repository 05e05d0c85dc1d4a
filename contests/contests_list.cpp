#include "contests/contests_list.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "contests/multi_contest_manager.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

void ContestsList::OnCreated() {
  contests.fetch = [this](const Contests::Page& page) {
    Fetch({this, [page](bool success, const std::vector<ContestData>& found) {
             page.Answer(success, found, false);
           }});
  };
  contests.keep = [](const ContestData& contest) {
    return QStringList{"FREE", "COINS", "INAPP"}.contains(contest.entry_mode);
  };
  contests.key = [](const ContestData& contest) { return contest.contest_id; };
  const auto fill = [this](MultiContestCell* cell, const ContestData& contest) {
    cell->onBegin = {this, [this] { UpdateInPlace(); }};
    auto& standing = standings_[contest.contest_id];
    if (!standing) standing = std::make_shared<Standing>();
    cell->Load(contest, standing);
  };
  contests.Show(tableView, fill);
  // Regularly updates the list while games are being played, because points change during the games, and
  // prizes are awarded at the end.
  Frames::Every(this, 20, [this] {
    const auto isLive = [](const ContestData& contest) {
      return contest.status != "COMPLETED" && contest.HasBegun();
    };
    if (isVisible() && std::ranges::any_of(contests.items, isLive)) UpdateInPlace();
  });

  // A new user record can mean that a late payment has arrived, which may have been for a seat.
  const auto update = [this] {
    if (isVisible() && !contests.IsFetching()) UpdateInPlace();
  };
  GameManager::GetInstance()->dataHandler->OnUserDetails.Listen({this, update});

  for (int i = 0; i < subTabs.size(); ++i)
    connect(subTabs[i], &Toggle::valueChanged, this, [this, i](bool isOn) {
      if (isOn) SubTabSelectionAction(EContestSubType(i + 1));
    });
  if (!subTabs.isEmpty()) subTabs[0]->SetIsOn(true);
}

void ContestsList::Show(EContestSubType type, const QString& contest_id) {
  joined_ = contest_id;
  if (type != EContestSubType::ALL) subTabs[int(type) - 1]->SetIsOn(true);
  if (isVisible()) UpdateInPlace();
}

void ContestsList::SubTabSelectionAction(EContestSubType type) {
  if (type == selectedSubTabType) return;
  const double offset = type > selectedSubTabType ? tableView->width() : -tableView->width();
  selectedSubTabType = type;
  emit changed();
  contests.Clear();
  if (!isVisible()) return;
  contests.Restart();
  tableView->setX(offset);
  Tween::Move(tableView, {0, tableView->y()}, 0.3);
}

// Updates the list, because the user may have joined a contest, or games may have begun. The old rows stay
// visible until the reply arrives, and the scroll position doesn't change.
void ContestsList::UpdateInPlace() {
  if (contests.items.empty()) return contests.Restart();
  const auto onContests = [this, type = selectedSubTabType](bool success,
                                                            const std::vector<ContestData>& found) {
    if (!success || type != selectedSubTabType) return;
    contests.items = found;
    std::erase_if(contests.items, std::not_fn(contests.keep));
    contests.Refresh();
  };
  Fetch({this, onContests});
}

void ContestsList::Fetch(const Callback<bool, const std::vector<ContestData>&>& answer) {
  const auto onContests = [=, this](bool success, EContestSubType type,
                                    const MultiContestSchedulesData& found) {
    QStringList channels;
    for (const ContestData& contest : found.contest_schedules)
      if (contest.chat) channels << contest.contest_id;
    if (ChatController* chat = Chat::chatController) chat->Subscribe(channels);
    answer(success, found.contest_schedules);
    if (success && type == selectedSubTabType && !contests.IsFetching()) CheckSelectedContest();
  };
  const auto onSeason = [=, this](bool success, const QString& season_id) {
    if (!success || season_id.isEmpty()) return answer(success, {});
    const bool isMine = selectedSubTabType != EContestSubType::ALL;
    APIHandler::GetInstance()->GetContestData(isMine ? EContestType::MYCONTEST : EContestType::ALL,
                                              selectedSubTabType, season_id, Me().team_id,
                                              {this, onContests});
  };
  MultiContestManager::Get()->FindSeason({this, onSeason});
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
