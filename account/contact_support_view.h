#pragma once
#include "engine/input_field.h"
#include "shell/navigation/base_view.h"

class ContactSupportView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, emailIdInputfield)
  PART(InputField, contactNo_InputField)
  PART(InputField, description_InputField)
  PART(QQuickItem, topicList)  // covers the form while the user chooses a topic
  Q_PROPERTY(QStringList topics READ Topics CONSTANT)
  // the chosen topic; empty if there is none yet
  Q_PROPERTY(QString selectIssueText MEMBER selectIssueText NOTIFY changed)

 public:
  static QStringList Topics();
  static int GetContactusType(const QString& label);

  Q_INVOKABLE void OnSubmitButtonAction();
  Q_INVOKABLE void ResetData();
  Q_INVOKABLE void OnFAQAction();
  bool StepBack() override;
  LeaveQuestion AskBeforeLeaving(BarPart part) override;

 private:
  QString selectIssueText;
};
