#pragma once
#include <QtGlobal>

// A phone has sensors. A computer's are simulated, whatever it has: code for a phone goes into an
// "if constexpr (kIsPhone)", which is compiled everywhere and linked only there.
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
constexpr bool kIsPhone = true;
#else
constexpr bool kIsPhone = false;
#endif
