#pragma once
#include <atomic>
#include <functional>
#include <memory>

#include "art/art.h"
#include "engine/sprite.h"

class QObject;

// A card as code draws it, so many dots wide: at once if it was drawn lately, else as soon as a worker has
// done it. `latest` counts the owner's requests; one that is no longer the last is left out.
void DrawnCard(const QObject* owner, const CardArt& art, int dots, bool isBack,
               const std::shared_ptr<std::atomic<int>>& latest, std::function<void(const Sprite&)> show);
