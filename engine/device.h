#pragma once
#include <QtGlobal>

// Whether the app runs on a phone. On computers, all sensors are simulated. Put code for phones into `if
// constexpr (kIsPhone)`: it is compiled on every platform, but linked only for phones.
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
constexpr bool kIsPhone = true;
#else
constexpr bool kIsPhone = false;
#endif
