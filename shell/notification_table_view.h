#pragma once
#include "api/models/notification.h"
#include "engine/markup.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "shell/ui/icon.h"

class NotificationCellView : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString descriptionText READ DescriptionText NOTIFY changed)  // escaped
  Q_PROPERTY(QString sentTime READ SentTime NOTIFY changed)
  Q_PROPERTY(QColor color READ Color NOTIFY changed)  // depends on the screen that the notification opens
  Q_PROPERTY(bool isRead READ IsRead NOTIFY changed)
  Q_PROPERTY(bool isChat READ IsChat NOTIFY changed)
  // true once the user has tapped the notification, so that marking it as read is animated
  Q_PROPERTY(bool isTapped MEMBER isTapped_ NOTIFY changed)

 public:
  void LoadView(const Notification& notification, Callback<const Notification&> onTap);
  Q_INVOKABLE void OnButtonAction();
  QString DescriptionText() const { return Markup::Escape(notification_.message); }
  QString SentTime() const { return SentTime(notification_.sent_time); }
  QColor Color() const;
  bool IsRead() const { return notification_.IsRead(); }
  bool IsChat() const {
    const QString& kind = notification_.others.t;
    return kind == QLatin1String("chat_message") || kind == QLatin1String("Chat");
  }

  // Returns the local time if the notification was sent today, otherwise the date. `sentTime` is in seconds
  // since 1970.
  static QString SentTime(qint64 sentTime);

 private:
  bool isTapped_ = false;
  Notification notification_;
  Callback<const Notification&> onTap_;
};

// The list of notifications in the top bar's drawer. Reloads after every scene change and whenever the drawer
// opens.
class NotificationTableView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, table)

 public:
  void OnAPICall() { notifications_.Restart(); }
  // Marks a notification as read and opens the screen that it leads to. Asks first if the user could lose
  // unfinished work on the current screen.
  void Open(const Notification& notification);

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Notification, NotificationCellView> notifications_;
};
