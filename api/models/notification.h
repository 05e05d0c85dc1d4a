#pragma once
#include "api/models/others.h"

struct Notification {
  FIELD(QString, id)
  FIELD(int, is_read)
  FIELD(QString, message)
  FIELD(Others, others)
  FIELD(qint64, sent_time)

  bool IsRead() const { return is_read == 1; }
};

struct NotificationBody {
  FIELD(QString, notification_id)
  FIELD(QString, user_id)
};
