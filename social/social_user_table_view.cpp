#include "social/social_user_table_view.h"

#include "api/api_handler.h"

constexpr int MAX_LIMIT = 300;

void SocialUserTableView::OnCreated() {
  users.fetch = [this](const Page& page) { Fetch(page); };
  users.keep = [this](const UserDetailsResponseModel& user) {
    return currentTab == SocialTab::AllUsers ||
           !std::ranges::count(users.items, user.user_id, &UserDetailsResponseModel::user_id);
  };
  users.Show(newTableView,
             [this](SocialFriendItem* cell, UserDetailsResponseModel& user) { cell->Load(user, this); });
  connect(searchInputField, &InputField::textChanged, this, [this] { users.Search(); });
  connect(this, &SocialUserTableView::openChanged, this, [this] {
    if (!isOpen) return;
    searchInputField->SetText("");
    users.Restart();
  });
}

void SocialUserTableView::Fetch(const Page& page) {
  APIHandler* api = APIHandler::GetInstance();
  const QString limit = QString::number(MAX_LIMIT), number = QString::number(page.number),
                keyword = searchInputField->Text();
  const auto answered = [=, this](bool success, const std::vector<UserDetailsResponseModel>& found, int count,
                                  bool isMore) {
    if (success && keyword.isEmpty()) SetTotalCount(count);
    page.Answer(success, found, isMore);
  };
  if (currentTab == SocialTab::AllUsers)
    return api->GetAllUsers(page.last ? page.last->created_date_time : "0", limit, keyword,
                            {this, [answered](bool success, const UserCountResponseModel& found) {
                               answered(success, found.list, found.count, !found.list.empty());
                             }});
  const UserCalls::UserList answer{
      this, [answered](bool success, const std::vector<UserDetailsResponseModel>& found, int count) {
        answered(success, found, count, found.size() >= MAX_LIMIT);
      }};
  if (currentTab == SocialTab::Friends) api->UserCalls::GetFriendsList(number, limit, keyword, answer);
  if (currentTab == SocialTab::Followers) api->GetFollowersList(number, limit, keyword, answer);
  if (currentTab == SocialTab::Following) api->GetFollowingList(number, limit, keyword, answer);
}

void SocialUserTableView::followOrUnfollowUser(const QString& id, bool follow) {
  const auto user = std::ranges::find(users.items, id, &UserDetailsResponseModel::user_id);
  // this user isn't in the list, but may belong there now, so reload it
  if (user == users.items.end()) return users.Restart();
  // Every list except ALL shows users with one kind of relationship, such as followers. The relationship to
  // this user has changed, so they no longer belong here.
  if (currentTab != SocialTab::AllUsers) return RemoveUser(id);
  user->relation = int(RelationAfter(follow, SocialFriendType(user->relation)));
  users.Refresh();
}

void SocialUserTableView::RemoveUser(const QString& id) {
  if (!std::erase_if(users.items, [&](const auto& user) { return user.user_id == id; })) return;
  SetTotalCount(qMax(0, totalCount - 1));
  users.Refresh();
}

void SocialUserTableView::SetTotalCount(int count) {
  totalCount = count;
  emit changed();
}
