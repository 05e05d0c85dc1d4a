#include "shell/navigation/back_handler.h"

#include <QQuickItem>
#include <ranges>

static std::vector<BackHandler*> all;  // newest last

BackHandler::BackHandler(BackPriority order) : order_(order) { all.push_back(this); }
BackHandler::~BackHandler() { std::erase(all, this); }

BackHandler* BackHandler::Find(BackPriority order) {
  for (BackHandler* stop : all | std::views::reverse)
    if (auto* item = dynamic_cast<QQuickItem*>(stop);
        stop->order_ == order && item && item->isVisible() && item->isEnabled())
      return stop;
  return nullptr;
}
