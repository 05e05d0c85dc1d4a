#include "shell/navigation/back_stop.h"

#include <QQuickItem>
#include <ranges>

static std::vector<BackStop*> all;  // newest last

BackStop::BackStop(BackOrder order) : order_(order) { all.push_back(this); }
BackStop::~BackStop() { std::erase(all, this); }

BackStop* BackStop::Find(BackOrder order) {
  for (BackStop* stop : all | std::views::reverse)
    if (auto* item = dynamic_cast<QQuickItem*>(stop);
        stop->order_ == order && item && item->isVisible() && item->isEnabled())
      return stop;
  return nullptr;
}
