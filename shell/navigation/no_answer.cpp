#include "shell/navigation/no_answer.h"

#include "engine/frames.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

QString TextOf(NoAnswer why) {
  return why == NoAnswer::Slow
             ? "OOPS! THIS IS TAKING LONGER THAN USUAL.\nPLEASE CHECK BACK IN A WHILE"
             : "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN";
}

static void Offer(NoAnswer why, const Callback<bool>& answered) {
  UIManager::Instance()->alertViewController->CreateAlert(
      "INFORMATION", TextOf(why), AlertType::Confirmation, {"RETURN HOME", "RELOAD"},
      {answered.Owner(), [answered](bool again) {
         answered(again);
         if (!again) SceneController::Get()->SwitchScene(SceneType::HomeScene);
       }});
}

void OfferReload(NoAnswer why, Callback<> reload) {
  Offer(why, {reload.Owner(), [reload](bool again) {
                if (again) reload();
              }});
}

void AskToRepeat(const Callback<bool>& again) {
  // The back key puts the question aside, which is a no.
  struct Question {
    Callback<bool> again;
    ~Question() { Answer(false); }
    void Answer(bool yes) {
      const Callback<bool> told = std::exchange(again, {});
      if (!told) return;
      Frames::Next(told.Owner(), [told, yes] { told(yes); });
    }
  };
  const std::shared_ptr<Question> question(new Question{again});
  Offer(NoAnswer::Slow, {again.Owner(), [question](bool yes) { question->Answer(yes); }});
}

void ShowNetworkAlert(const QString& button, Callback<bool> tapped) {
  UIManager::Instance()->alertViewController->CreateAlert("NETWORK", TextOf(NoAnswer::Disconnected),
                                                          AlertType::Information, {button}, tapped);
}
