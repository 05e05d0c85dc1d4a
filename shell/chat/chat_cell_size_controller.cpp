#include "shell/chat/chat_cell_size_controller.h"

#include <QDateTime>
#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "shell/chat/chat_controller.h"
#include "shell/chat/chat_list.h"
#include "shell/chat/flag_action_view.h"
#include "shell/game_manager.h"

bool ChatCellSizeController::IsMine(const ChatModel& message) { return message.otheruserId == Me().user_id; }

QString ChatCellSizeController::TimeText(qint64 time) {
  const qint64 now = APIHandler::GetCurrentTimeStamp();
  const QDateTime sentAt = QDateTime::fromSecsSinceEpoch(qMin(time, now));
  if (now - time > 24 * 60 * 60) return sentAt.toString("MM/dd/yyyy");
  return sentAt.toString("hh:mm:ss AP").left(8);  // 12-hour format without AM or PM
}

QString ChatCellSizeController::Readable(const QString& message) {
  static const QRegularExpression lineBreak("\\R");
  QStringList lines = message.split(lineBreak);
  if (lines.size() > 11) lines = lines.mid(0, 10) << lines.mid(10).join(' ');
  return lines.join('\n');
}

void ChatCellSizeController::SetView(const ChatMessage& chatMessage, ChatList* list) {
  const ChatModel& message = message_ = chatMessage.message;
  chat_message = chatMessage.text;
  list_ = list;
  nickNameText = Markup::Escape(message.friendNickName.simplified());
  descriptionText = Markup::Escape(Readable(message.message));
  timeText = TimeText(message.Time);
  emit changed();
  // Cache the picture under the sender's ID, which the server has verified, and not under the nickname, which
  // can be faked.
  if (!IsMine()) profileImage->Load(message.friendProfilePicture, message.otheruserId);
}

bool ChatCellSizeController::CanFlag() const { return list_ && list_->canFlag && !IsMine(); }

bool ChatCellSizeController::OpensProfile() const {
  return list_ && list_->openProfile && !IsMine() && !message_.otheruserId.isEmpty();
}

void ChatCellSizeController::TapAction() {
  if (OpensProfile()) list_->openProfile(message_.otheruserId);
}

void ChatCellSizeController::FlagButtonAction() {
  const UserDetailsResponseModel& me = Me();
  bool hasSenderId = false, hasUserId = false;
  ChatFlagBody flag;
  flag.channel_name = list_->channel_name;
  flag.report_uid = message_.otheruserId.toInt(&hasSenderId);
  flag.report_uname = message_.friendNickName;
  flag.reported_by_uid = me.user_id.toInt(&hasUserId);
  flag.reported_by_uname = me.nick_name;
  flag.message = message_.message;
  flag.full_message = chat_message;
  if (!hasSenderId || !hasUserId) return;
  // Captures copies, because this item may have been reused or destroyed by the time the user confirms.
  const auto forget = [conversation = Conversation{.channel = flag.channel_name}, text = chat_message] {
    conversation.Forget(text);
  };
  FlagActionView::Open(flag, {GameManager::GetInstance(), forget});
}
