#include "social/news/news_feed_panel.h"

#include "shell/analytics_manager.h"

void NewsFeedPanel::OnCreated() { AnalyticsManager::FireActivity("NewsFeed"); }
