#include "contests/contest_entry.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "contests/line_up.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"

static constexpr char kLineUp[] = " lineup";

void ContestEntry::Begin(QQuickItem* screen, const CreateTeamBody& team, const ContestData& contest,
                         Hold busy) {
  const std::shared_ptr<ContestEntry> entry(new ContestEntry(screen, team, contest, std::move(busy)));
  if (team.team_id)
    entry->SendTeam();
  else
    entry->GetFee() == Unpaid && !contest.paid_seat ? entry->AskToConfirm() : entry->Reserve();
}

ContestEntry::ContestEntry(QQuickItem* screen, const CreateTeamBody& team, const ContestData& contest,
                           Hold busy)
    : screen_(screen),
      team_(team),
      contest_(contest),
      busy_(std::move(busy)),
      isForMoney_(contest.entry_mode == "INAPP"),
      feeKey_(FeeKey(contest)),
      sentKey_(feeKey_ + " sent"),
      lineUpKey_(feeKey_ + kLineUp) {}

// ---- Entry fee

QString ContestEntry::FeeKey(const ContestData& contest) {
  return "contest_fee " + Me().user_id + ' ' + contest.season_id;
}

ContestEntry::Fee ContestEntry::GetFee() const { return Fee(Preferences::Int(feeKey_)); }
void ContestEntry::SetFee(Fee fee) const {
  if (fee == Unpaid) {
    for (const QString& key : {feeKey_, sentKey_, lineUpKey_}) Preferences::Delete(key);
    return;
  }
  Preferences::Set(feeKey_, fee);
  QStringList lineUp;
  for (const TeamPlace& place : teamPlaces) {
    const auto& position = team_.*place.position;
    lineUp << (position ? position->card_meta_id + ' ' + position->card_name : QString());
  }
  Preferences::Set(lineUpKey_, lineUp.join('\n'));
}

QStringList ContestEntry::SavedLineUp(const ContestData& contest) {
  const QString lineUp = Preferences::Text(FeeKey(contest) + kLineUp);
  return lineUp.isEmpty() ? QStringList() : lineUp.split('\n');
}

QStringList ContestEntry::Cards() const {
  QStringList cards;
  for (const TeamPlace& place : teamPlaces)
    if (const auto& position = team_.*place.position) cards << position->card_id;
  return cards;
}

bool ContestEntry::WasSent() const {
  const QStringList sent = Preferences::Text(sentKey_).split(' ', Qt::SkipEmptyParts);
  return std::ranges::any_of(Cards(), [&](const QString& card) { return sent.contains(card); });
}

// ---- Entering the contest

void ContestEntry::AskToConfirm() {
  const bool isForCoins = contest_.entry_mode == "COINS";
  if (isForCoins && Me().score.coins < contest_.coin_price)
    return ShowCoinsPopUp("Contest", "HeaderCoins", {screen_, [self = shared_from_this()](bool) {}});
  const QString price = isForCoins    ? QString("%1 COINS").arg(contest_.coin_price)
                        : isForMoney_ ? FormatMoneyPrice(contest_.bundle_name, contest_.currency_price)
                                      : QString();
  const QString text = price.isEmpty()
                           ? "YOU ARE ABOUT TO JOIN THE FREE CONTEST, WOULD YOU LIKE TO PROCEED?"
                           : QString(
                                 "YOU ARE ABOUT TO JOIN THE CONTEST BY SPENDING <color=#FFDB2BFF>%1</color>, "
                                 "WOULD YOU LIKE TO PROCEED?")
                                 .arg(price);
  const auto answered = [self = shared_from_this(), hasFee = !price.isEmpty()](bool yes) {
    if (!yes) return self->ReportJoin(false);
    // no message here, because the team builder already shows an alert when time is up
    if (self->contest_.HasBegun()) return;
    self->hasConfirmed_ = true;
    hasFee || self->contest_.t_slots ? self->Reserve() : self->SendTeam();
  };
  UIManager::Instance()->alertViewController->CreateAlert("JOIN CONTEST", text, AlertType::Confirmation,
                                                          {"CANCEL", "PROCEED"}, {screen_, answered});
}

void ContestEntry::Reserve() {
  const bool isVIP = GameManager::GetInstance()->vipManager->isUserVIPEnabled;
  APIHandler::GetInstance()->ReserveContest(
      contest_.season_id, isVIP,
      Then([this](bool success, bool isPaid, bool timedOut) { OnReserved(success, isPaid, timedOut); }));
}

void ContestEntry::OnReserved(bool success, bool isPaid, bool timedOut) {
  if (timedOut) return;
  if (!success) {
    // updates the balance, because the server may have refunded the fee
    GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
    return Leave(MultiContestManager::All);
  }
  if (isPaid) {
    SetFee(Paid);
    return SendTeam();
  }
  // The new seat isn't paid for, so any payment recorded on this device was for an earlier one. If this team
  // has taken the earlier seat, release the new one; otherwise, ask the user to confirm another entry fee.
  const Fee before = GetFee();
  const bool wasSent = WasSent();
  SetFee(Unpaid);
  if (before == Paid && wasSent) return ReleaseSeat(MultiContestManager::MyContests);
  // If a coin payment was interrupted, the user wasn't charged and must confirm it again. A real-money
  // payment resumes where it was interrupted, so the user isn't charged twice.
  hasConfirmed_ || (before == PaymentStarted && isForMoney_) ? Pay() : AskToConfirm();
}

void ContestEntry::Pay() {
  SetFee(PaymentStarted);
  GameManager* game = GameManager::GetInstance();
  if (isForMoney_)
    return PurchaseWithMoney("contest", contest_.season_id, contest_.bundle_name,
                             {game, [self = shared_from_this()](bool success, const QString& reply) {
                                self->OnPaid(success, reply == "TimedOut", reply == "UserCancelled");
                              }});
  const auto hasTimedOut = std::make_shared<bool>();
  CoinPurchase sale{contest_.coin_price, "Contest"};
  sale.send = [season = contest_.season_id, hasTimedOut](const Callback<bool>& answered) {
    const auto paid = [=](bool success, bool timedOut) {
      *hasTimedOut = timedOut;
      answered(success);
    };
    APIHandler::GetInstance()->ContestPaymentCoins(season, {answered.Owner(), paid});
  };
  PurchaseWithCoins(sale, {game, [self = shared_from_this(), hasTimedOut](bool success) {
                             self->OnPaid(success, *hasTimedOut, true);
                           }});
}

void ContestEntry::OnPaid(bool success, bool hasTimedOut, bool releasesSeat) {
  if (success) {
    SetFee(Paid);
    return SendTeam();
  }
  if (hasTimedOut) return;
  SetFee(Unpaid);
  if (releasesSeat) ReleaseSeat(MultiContestManager::All);
}

void ContestEntry::SendTeam() {
  if (!team_.team_id && GetFee() == Paid) Preferences::Set(sentKey_, Cards().join(' '));
  const auto answered = Then([this](bool success, bool timedOut) { OnTeamSent(success, timedOut); });
  APIHandler* api = APIHandler::GetInstance();
  team_.team_id ? api->ContestTeamUpdate(team_, answered) : api->CreateTeam(team_, answered);
}

void ContestEntry::OnTeamSent(bool success, bool timedOut) {
  if (timedOut) return;
  const bool isNew = !team_.team_id;
  GameManager* game = GameManager::GetInstance();
  if (success) {
    if (isNew) {
      SetFee(Unpaid);
      ReportJoin(true);
    }
    game->OnNewCards();  // reloads the card lists, because the team's cards are locked now
    return Leave(MultiContestManager::MyContests);
  }
  // Updates the user's balance, because the server may have refunded the fee, and the server clock, because
  // the games may have begun.
  game->dataHandler->GetUpdatedUserDetails(
      true, Then([=, this](const UserDetailsResponseModel*) {
        if (contest_.HasBegun()) Leave(isNew ? MultiContestManager::All : MultiContestManager::MyContests);
      }));
}

// ---- Finishing the entry

void ContestEntry::ReleaseSeat(MultiContestManager::Tab tab) {
  APIHandler::GetInstance()->UnReserveContest(contest_.season_id, Then([=, this](bool success, bool) {
                                                if (success) Leave(tab);
                                              }));
}

// Does nothing if the user has already left the captain screen.
void ContestEntry::Leave(MultiContestManager::Tab tab) const {
  if (screen_)
    MultiContestManager::ReturnTo(tab,
                                  tab == MultiContestManager::MyContests ? contest_.contest_id : QString());
}

void ContestEntry::ReportJoin(bool hasJoined) const {
  if (hasJoined) {
    QVariantMap players{{"ContestId", contest_.contest_id}}, captain = players;
    for (const TeamPlace& place : teamPlaces) {
      const auto& position = team_.*place.position;
      players[place.name] = position ? position->player_name : QString();
      if (position && position->captain)
        captain.insert({{"PlayerName", position->player_name}, {"Positon", place.name}});
    }
    AnalyticsManager::FireAnalyticsEvent("PlayersPositions", players);
    AnalyticsManager::FireAnalyticsEvent("ContestCaptain", captain);
  }
  const bool isVIP = GameManager::GetInstance()->vipManager->isUserVIPEnabled;
  AnalyticsManager::FireAnalyticsEvent(
      "JoinContest",
      {{"ContestName", contest_.name},
       {"ContestId", contest_.contest_id},
       {"ContestUserType", isVIP ? "VIP" : "REGULAR"},
       {"Entry", contest_.entry_mode},
       {"Cost", isForMoney_ ? QVariant(contest_.currency_price) : QVariant(contest_.coin_price)},
       {"Status", hasJoined ? "Joined" : "Cancel"}});
}
