#include "social/social_user_table_view.h"

#include "api/api_handler.h"

void SocialUserTableView::OnCreated() {
  users.fetch = [this](const auto& page) {
    APIHandler* api = APIHandler::GetInstance();
    const QString number = QString::number(page.number);
    if (!currentTab)
      return api->GetAllUsers(
          page.last ? page.last->created_date_time : "0", "300", searchInputField->Text(),
          {this, [page](bool success, const UserCountResponseModel& found, const QString&, const QString&) {
             page.Answer(success, found.list, !found.list.empty());
           }});
    const UserCalls::UserList answer{
        this, [page](bool success, const std::vector<UserDetailsResponseModel>& found, int, const QString&) {
          page.Answer(success, found, found.size() >= 300);
        }};
    if (currentTab == 1) api->UserCalls::GetFriendsList(number, "300", searchInputField->Text(), answer);
    if (currentTab == 2) api->GetFollowersList(number, "300", searchInputField->Text(), answer);
    if (currentTab == 3) api->GetFollowingList(number, "300", searchInputField->Text(), answer);
  };
  users.Show(
      newTableView,
      [this](SocialFriendItem* cell, UserDetailsResponseModel& user, int) { cell->Load(user, this); },
      nodata);
}

void SocialUserTableView::RemoveUser(const QString& id) {
  std::erase_if(users.items, [&](const UserDetailsResponseModel& user) { return user.user_id == id; });
  users.Refresh();
}
