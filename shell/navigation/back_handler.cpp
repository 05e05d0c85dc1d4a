#include "shell/navigation/back_handler.h"

#include <QQuickItem>
#include <ranges>

static std::vector<BackHandler*> allHandlers;  // newest last

BackHandler::BackHandler(BackPriority priority) : priority_(priority) { allHandlers.push_back(this); }
BackHandler::~BackHandler() { std::erase(allHandlers, this); }

BackHandler* BackHandler::Find(BackPriority priority) {
  for (BackHandler* handler : allHandlers | std::views::reverse)
    if (auto* item = dynamic_cast<QQuickItem*>(handler);
        handler->priority_ == priority && item && item->isVisible() && item->isEnabled())
      return handler;
  return nullptr;
}
