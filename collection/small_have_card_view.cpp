#include "collection/small_have_card_view.h"

#include "api/api_handler.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"

void SmallHaveCardView::SetData(const NewGroup& subCollection) {
  group = subCollection;
  list->tableView->isVertical = !IsUserGuided();
  Begin(FilterType::Collection);
}

void SmallHaveCardView::Begin(FilterType type, const QString& module) {
  filterBody.attributes.sortOrder = 2;  // the newest first
  handler = CommonFilterAndSort::Create(this);
  handler->filterApply.Listen({this, [this](const FilterBody& body, bool) { OnApplyFilter(body); }});
  handler->SetType(type, module);
  list->Fill([this](const CardList::Page& page) { Fetch(page); });
}

void SmallHaveCardView::OnApplyFilter(const FilterBody& body) {
  filterBody = body;
  list->Restart();
}

void SmallHaveCardView::Fetch(const CardList::Page& page) {
  FilterBody body = filterBody;
  FilterBodyAttributes& filter = body.attributes;
  filter.keyword = list->Keyword();
  filter.level = GameManager::GetInstance()->dataHandler->User().score.level;
  if (!group._id.isEmpty()) {
    filter.collections = group.collection_id;
    filter.groups = QStringList(group._id);
  }
  Ask(body, page);
}

void SmallHaveCardView::Ask(FilterBody body, const CardList::Page& page) {
  const auto answer = [page](bool success, const QString&, CardList::Cards cards, bool isMore, bool) {
    for (Card& card : cards) card.haveIt = true;
    page.Answer(success, cards, isMore);
  };
  APIHandler::GetInstance()->GetAllUserCardMetas(body, page.number, {this, answer});
}
