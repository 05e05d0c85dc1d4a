#pragma once
#include "api/models/notification.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "shell/ui/icon.h"

// One message of the list.
class NotificationCellView : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, descriptionText)
  Q_PROPERTY(QString sentTime READ SentTime NOTIFY changed)
  Q_PROPERTY(QColor colour READ Colour NOTIFY changed)  // of the place to which it leads
  Q_PROPERTY(bool isRead READ IsRead NOTIFY changed)
  Q_PROPERTY(bool isChat READ IsChat NOTIFY changed)
  Q_PROPERTY(bool isTapped MEMBER isTapped_ NOTIFY changed)  // he sees it being torn

 public:
  void LoadView(const Notification& notification, Callback<const Notification&> onTap);
  Q_INVOKABLE void OnButtonAction();
  QString SentTime() const { return SentTime(notification_.sent_time); }
  QColor Colour() const;
  bool IsRead() const { return notification_.IsRead(); }
  bool IsChat() const {
    const QString& kind = notification_.others.t;
    return kind == QLatin1String("chat_message") || kind == QLatin1String("Chat");
  }

  // The time for one of today, else the date, by the device's calendar.
  static QString SentTime(qint64 sentTime);

 signals:
  void changed();

 private:
  bool isTapped_ = false;
  Notification notification_;
  Callback<const Notification&> onTap_;
};

// The list in the drawer of the top bar. It is fetched whenever a scene has come, and when the drawer opens.
class NotificationTableView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, table)
  PART(QQuickItem, noDataObject)

 public:
  void OnAPICall() { notifications_.Restart(); }
  // Marks a message as read and goes where it points, if he may be taken away from what he does.
  void Open(const Notification& notification);

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Notification, NotificationCellView> notifications_;
};
