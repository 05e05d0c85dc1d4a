#pragma once
#include <atomic>
#include <functional>
#include <memory>

#include "art/art.h"
#include "engine/sprite.h"

class QObject;

// Draws a card `width` pixels wide on a background thread, then calls `show`. If the image is cached, calls
// `show` immediately. Increment `latest` before each call, so that earlier requests with the same counter are
// dropped.
void RequestCardImage(const QObject* owner, const CardArt& art, int width, bool isBack,
                      const std::shared_ptr<std::atomic<int>>& latest,
                      std::function<void(const Sprite&)> show);
