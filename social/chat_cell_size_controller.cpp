#include "social/chat_cell_size_controller.h"

#include <QDateTime>

#include "api/api_handler.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

QString ChatCellSizeController::TimeText(int time) {
  const bool isOld = APIHandler::GetCurrentTimeStamp() - time > 24 * 60 * 60;
  return QDateTime::fromSecsSinceEpoch(time).toString(isOld ? "MM/dd/yyyy" : "hh:mm:ss");
}

void ChatCellSizeController::SetView(const ChatModel& message, const QString& text, const QString& channel,
                                     bool opensProfile) {
  message_ = message;
  chat_message = text;
  channel_name = channel;
  opensProfile_ = opensProfile;
  isMine = message.otheruserId == GameManager::GetInstance()->dataHandler->User().user_id;
  emit filled();
  nickNameText->SetText(Markup::Escape(message.friendNickName));
  descriptionText->SetText(Markup::Escape(message.message));
  timeText->SetText(TimeText(message.Time));
  GameManager::GetInstance()->GetProfilePic(message.friendProfilePicture, isMine, message.friendNickName,
                                            {this, [this, id = message.otheruserId](const Sprite& face) {
                                               if (id == message_.otheruserId) profileImage->SetSprite(face);
                                             }});
}

void ChatCellSizeController::TapAction() {}
void ChatCellSizeController::FlagButtonAction() {}
