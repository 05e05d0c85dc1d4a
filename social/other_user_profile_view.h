#pragma once
#include "api/models/user.h"
#include "collection/showcase_table_view.h"
#include "shell/navigation/ui_manager.h"

struct Modules;

// The current user's relationship to another user. The values match the server's.
enum class SocialFriendType { None, Friend, Follower, Following, Block };

// Returns the relationship after the current user has followed or unfollowed the other user.
SocialFriendType RelationAfter(bool follow, SocialFriendType oldRelation);

class OtherUserProfileView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, profilePic)
  PART(Picture, teamLogo)
  PART(ShowcaseTableView, showcaseTable)
  PART(TableView, tableView)
  // The names are escaped, so that labels don't interpret them as markup.
  Q_PROPERTY(QString playerNameText MEMBER playerNameText NOTIFY changed)
  Q_PROPERTY(QString teamNameText MEMBER teamNameText NOTIFY changed)
  Q_PROPERTY(QString cardsCountText MEMBER cardsCountText NOTIFY changed)
  Q_PROPERTY(QString tradeCountText MEMBER tradeCountText NOTIFY changed)
  Q_PROPERTY(QString achievementCountText MEMBER achievementCountText NOTIFY changed)
  Q_PROPERTY(QString followButtonText MEMBER followButtonText NOTIFY changed)

 public:
  // Opens the profile on top of the main screen. `user` is either an ID or, if the caller already has it, the
  // user's record. `followed` is called with true after each follow, and with false after each unfollow.
  template <class User>
  static void Open(const User& user, Callback<bool> followed = {}) {
    auto* view = UIManager::Instance()->CreateSubScreen<OtherUserProfileView>(
        "Prefabs/User_Profile/FriendsProfileViewPanel");
    if (view) view->SetView(user, std::move(followed));
  }

  Q_INVOKABLE void ShowcaseButtonAction();
  Q_INVOKABLE void UserAllCardsButtonAction() { OpenList(Tradable); }
  Q_INVOKABLE void UserWishlistButtonAction() { OpenList(Wishlist); }
  Q_INVOKABLE void FollowButtonAction();
  Q_INVOKABLE void chatButtonAction();
  Q_INVOKABLE void OnTradeButtonAction();
  Q_INVOKABLE void OnInfoButtonAction();

 protected:
  void OnCreated() override;

 private:
  enum List { Tradable, Wishlist };
  using Page = GridAdapter<Card, SmallCardCell>::Page;

  void SetView(const QString& userId, Callback<bool> followed);
  void SetView(const UserDetailsResponseModel& user, Callback<bool> followed);
  void UpdateUserDetails(const UserDetailsResponseModel& user);
  void SetStatus(SocialFriendType type);
  void OpenList(List list);
  void GetShowcase(const ShowcaseTableView::Page& page);
  void GetCardsList(const Page& page);
  void GetWishListCards(const Page& page);
  void Follow(bool follow);

  QString playerNameText, teamNameText, cardsCountText, tradeCountText, achievementCountText;
  QString followButtonText = "FOLLOW";
  QString user_id;
  std::optional<UserDetailsResponseModel> _model;
  bool isUpToDate = false;  // false while `_model` is the record passed to Open(), which may be outdated
  SocialFriendType _type = SocialFriendType::None;
  Callback<bool> followButtonAction;
  GridAdapter<Card, SmallCardCell> cards;
  List currentList = Tradable;
};
