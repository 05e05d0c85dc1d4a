#pragma once
#include <memory>

#include "engine/node.h"
#include "engine/sprite.h"
#include "shell/navigation/alert_model.h"

// Base type of all alerts' QML files. Displays an AlertModel.
class AlertView : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)
  // A file path at the end of the text, or an empty string. It isn't converted to uppercase.
  Q_PROPERTY(QString filePath MEMBER filePath NOTIFY changed)
  Q_PROPERTY(QString leftButtonText MEMBER leftButtonText NOTIFY changed)  // empty if there's only one button
  Q_PROPERTY(QString rightButtonText MEMBER rightButtonText NOTIFY changed)
  // whether the text is too long to fit without scrolling
  Q_PROPERTY(bool isScrolling MEMBER isScrolling NOTIFY changed)
  Q_PROPERTY(bool isAlignedLeft MEMBER isAlignedLeft NOTIFY changed)
  Q_PROPERTY(bool isLeftDefault MEMBER isLeftDefault NOTIFY changed)
  Q_PROPERTY(bool hasLargeText MEMBER hasLargeText NOTIFY changed)
  Q_PROPERTY(bool hasCoinsImage MEMBER hasCoinsImage NOTIFY changed)
  Q_PROPERTY(Sprite icon MEMBER icon NOTIFY changed)
  Q_PROPERTY(QColor tone READ Tone NOTIFY changed)     // accent color of the picture
  Q_PROPERTY(QString sign MEMBER sign NOTIFY changed)  // name of an icon
  Q_PROPERTY(Picture* subject READ Subject NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
  // Duration in seconds of the closing animation in the alert's QML file. If 0, the alert just fades out.
  Q_PROPERTY(double closingSeconds MEMBER closingSeconds)

 public:
  AlertView() { IgnoreTapsBriefly(this); }

  QString titleText, descriptionText, filePath, leftButtonText, rightButtonText, sign;
  bool isScrolling = false, isAlignedLeft = false, hasLargeText = false, hasCoinsImage = false;
  bool isLeftDefault = false;
  Sprite icon;

  void SetData(std::shared_ptr<const AlertModel> model);
  std::shared_ptr<const AlertModel> Model() const { return model_; }

  void Leave();

  Q_INVOKABLE void LeftButtonAction() { Answer(false); }
  Q_INVOKABLE void RightButtonAction() { Answer(true); }

 signals:
  // Starts the closing animation. `right` is true only if the user has tapped the right-hand button.
  void answered(bool right);

 private:
  void Answer(bool right);
  Picture* Subject() const { return model_ ? model_->subject : nullptr; }
  QColor Tone() const;
  int Count() const { return model_ ? model_->count : 1; }
  std::shared_ptr<const AlertModel> model_;
  bool isAnswered_ = false;
  double closingSeconds = 0;
};
