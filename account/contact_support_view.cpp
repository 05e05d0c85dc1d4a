#include "account/contact_support_view.h"

#include "account/sign_in_panel.h"
#include "api/api_handler.h"
#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/data_handler.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/ui_manager.h"

namespace {

struct Topic {
  const char* label;
  int code;
};
constexpr Topic kTopics[] = {{"General Inquiry", 1},
                             {"Feedback", 2},
                             {"Report a Problem", 10},
                             {"Account Related", 11},
                             {"Purchase Related", 13},
                             {"Technical Concern", 14},
                             {"Collection/Cards", 15},
                             {"Rewards", 16},
                             {"Coins", 18},
                             {"Packs", 19},
                             {"User Profile", 20},
                             {"Offerwall", 21},
                             {"Others", 22}};

}  // namespace

QStringList ContactSupportView::Topics() {
  QStringList labels;
  for (const Topic& topic : kTopics) labels.append(topic.label);
  return labels;
}

int ContactSupportView::GetContactusType(const QString& label) {
  for (const Topic& topic : kTopics)
    if (label == topic.label) return topic.code;
  return kTopics[0].code;
}

void ContactSupportView::ResetData() {
  for (InputField* field : {emailIdInputfield, contactNo_InputField, description_InputField})
    field->SetText({});
  selectIssueText.clear();
  emit changed();
}

void ContactSupportView::OnFAQAction() {
  UIManager::Instance()->CreateSubScreen("Prefabs/Settings/FAQPanel");
}

bool ContactSupportView::StepBack() {
  const bool isChoosing = topicList->isVisible();
  topicList->setVisible(false);
  return isChoosing;
}

LeaveQuestion ContactSupportView::AskBeforeLeaving(BarPart part) {
  return AskToDiscard(part, description_InputField->Text());
}

void ContactSupportView::OnSubmitButtonAction() {
  const QString email = emailIdInputfield->Text().trimmed(), number = contactNo_InputField->Text(),
                description = description_InputField->Text(), issue = selectIssueText;
  if (email.isEmpty() || number.isEmpty() || description.isEmpty() || issue.isEmpty())
    return Inform("INFORMATION", "All fields are mandatory");
  if (!SignInPanel::IsValidEmail(email)) return Inform("INFORMATION", "Please enter valid email id");
  const auto sent = [=](bool success) {
    if (!success) return;  // keep the form open, so that the user can try again
    Inform("INFORMATION", "MESSAGE\nSENT SUCCESSFULLY");
    AnalyticsManager::FireAnalyticsEvent("ContactSupport", {{"Email", email}, {"issueType", issue}});
    UIManager::Instance()->DismissAllSubviews();
  };
  const UserDetailsResponseModel& user = Me();
  APIHandler::GetInstance()->UpdateContactTokenDetails(
      user.user_id, user.UserName(), user.nick_name, user.score.level, email,
      QString::number(GetContactusType(issue)), number, description, WithScreenBlocked(this, sent));
}
