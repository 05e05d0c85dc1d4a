#pragma once
#include <QString>

// Hands things to other apps on the device. A desktop has no sheet for that: the clipboard takes the text,
// and a notice says so. The subject is for mails only.
class SocialShare {
 public:
  static void ShareInfoOnly(const QString& text, const QString& subject);
};
