#include "collection/card_view_panel.h"

#include "api/api_handler.h"
#include "api/models/filter_body.h"
#include "engine/markup.h"
#include "shell/navigation/ui_manager.h"

void CardViewPanel::Open(const NewGroup& group, const QString& collectionName) {
  auto* panel = UIManager::Instance()->CreateSubScreen<CardViewPanel>("Prefabs/Album/GroupCardsPanel");
  if (panel) panel->SetData(group, collectionName);
}

void CardViewPanel::SetData(const NewGroup& group, const QString& collectionName) {
  collectionNameText->SetText(Markup::Escape(collectionName.toUpper()));
  groupNameText->SetText(Markup::Escape(group.group_name.toUpper()));
  haveCards->cards.fetch = [this, group](const CardList::Page& page) {
    FilterBody filter;
    filter.attributes.collections = group.collection_id;
    filter.attributes.groups = QStringList(group._id);
    filter.attributes.keyword = haveCards->Keyword();
    const auto answer = [page](bool success, const QString&, std::vector<Card> cards, bool isMore, bool) {
      for (Card& card : cards) card.haveIt = true;
      page.Answer(success, cards, isMore);
    };
    APIHandler::GetInstance()->GetAllUserCardMetas(filter, page.number, {this, answer});
  };
  haveCards->cards.Restart();
}
