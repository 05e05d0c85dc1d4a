#include "collection/completion_celebration.h"

#include "collection/own_cards.h"
#include "engine/markup.h"
#include "shell/ui/card_face.h"

void CompletionCelebration::Open(const NewGroup& group, const CollectionRewards& reward,
                                 const QString& message) {
  auto* view = PopUpView::Open<CompletionCelebration>("Prefabs/Album/CompletionCelebration");
  if (!view) return;
  view->cardCount = QString("%1/%1").arg(group.group_cards_count);
  view->message = message;
  view->Celebrate(Markup::Escape(group.group_name.toUpper()), {}, std::vector{reward});

  FilterBody best;
  best.attributes.collections = group.collection_id;
  best.attributes.groups = QStringList(group._id);
  best.attributes.sortBy = 2;
  best.attributes.sortOrder = 2;
  GetOwnCards(best, 0, {view, [view](bool, const std::vector<Card>& cards) { view->ShowCards(cards); }});
}

void CompletionCelebration::ShowCards(const std::vector<Card>& best) {
  auto card = best.begin();
  const auto faces = cards->childItems();
  for (auto item = faces.rbegin(); item != faces.rend() && card != best.end(); ++item)
    if (auto* face = qobject_cast<CardFace*>(*item)) {
      face->Show(*card++, false);
      face->setVisible(true);
    }
  isReady = true;
  emit isReadyChanged();
}
