#include "social/news/news_feed_panel.h"

#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

void NewsFeedPanel::OnCreated() {
  AnalyticsManager::FireActivity("NewsFeed");
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
}
