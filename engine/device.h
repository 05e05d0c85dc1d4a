#pragma once
#include <QtGlobal>

// Whether the app runs on a phone. On desktop, all sensors are simulated. Put phone-only code in `if
// constexpr (kIsPhone)`, so that it is compiled on every platform but linked only on phones.
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
constexpr bool kIsPhone = true;
#else
constexpr bool kIsPhone = false;
#endif
