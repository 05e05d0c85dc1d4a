#include "shell/ui/user_picture.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"

UserPicture::UserPicture(QQuickItem* parent) : Picture(parent) { SetFill(Crop); }

void UserPicture::Load(const QString& url, const QString& nickName) {
  SetSource("Images/Social/dummypic");
  GameManager* game = GameManager::GetInstance();
  game->GetProfilePic(url, nickName == game->dataHandler->User().nick_name, nickName,
                      {this, [this, request = ++latest_](const Sprite& face) {
                         if (request == latest_) SetSprite(face);
                       }});
}

void UserPicture::geometryChange(const QRectF& now, const QRectF& before) {
  Picture::geometryChange(now, before);
  SetRadius(now.width() / 2);
}
