/*
 * Sends the requests for signing in, changing or removing a profile, and filling the account
 * screens. A method picks a URL from Config() or Settings, chains options on a Call and ends with
 * Answer(), which parses the reply and runs the callback later. Where a callback's parameters
 * don't fit the Answer() overloads, a lambda or a helper translates the reply. The support ticket
 * is the exception: it uses Send() and judges the raw reply itself. Nothing is kept between calls,
 * so handlers capture what they need by value.
 */
#include "api/calls/account_calls.h"

#include <QUrl>

#include "api/api_handler.h"
#include "api/device_info.h"
#include "api/models/account.h"
#include "api/models/sign_in.h"
#include "api/models/team.h"
#include "api/models/user.h"
#include "api/settings.h"

namespace {

// Timeout in seconds for data that the app needs at startup. It is short, so that the user doesn't have to
// wait long before retrying.
constexpr double kStartupTimeout = 20;

// Adds the options that the sign-in and registration requests share. The returned copy can be
// chained further. Even a successful reply leaves ServerClock alone.
template <class Model>
Call Login(Call call, const Model& model) {
  return call.Headers(EHeaderType::Login).Body(model).NeverSetsClock();
}

// Returns a reply handler that shows the server's message in an alert if the call succeeds.
auto ShowSuccess(const Callback<bool>& callback) {
  return [callback](auto& reply) {
    if (reply.success) APIHandler::GetInstance()->CreateAlert("Success", reply.message);
    callback(reply.success);
  };
}

// Returns a reply handler that leaves showing the success message to the callback. After a failure
// it passes an empty string, because by default Call has already shown the server's message in an
// alert.
auto PassMessage(const Callback<bool, const QString&>& callback) {
  return [callback](auto& reply) { callback(reply.success, reply.success ? reply.message : QString()); };
}

}  // namespace

void AccountCalls::UserLogin(const EmailLoginModel& model, Callback<bool, const TokenModel&> callback) {
  Login(Post(Config().remoteConfigURLForLogin, "/login"), model).Answer(callback);
}
void AccountCalls::UserLogin(const GuestLoginModel& model, Callback<bool, const TokenModel&> callback) {
  Login(Post(Config().remoteConfigURLForLogin, "/login"), model).Answer(callback);
}
void AccountCalls::UserLogin(const SocialLoginModel& model, Callback<bool, const TokenModel&> callback) {
  Login(Post(Config().remoteConfigURLForLogin, "/login"), model).Answer(callback);
}

void AccountCalls::RegisterUser(const RegisterModel& model, Callback<bool> callback) {
  // The account may already exist if the reply got lost, so a timeout leads to a retry of the
  // identical request. ShowSuccess() runs once the outcome is final.
  Login(Post(Config().remoteConfigURLForLogin, "/register"), model)
      .OffersRetry(callback)
      .Answer<BaseResponse>(ShowSuccess(callback));
}

void AccountCalls::ForgotPassword(const QString& email, Callback<bool> callback) {
  Get(Config().remoteConfigURLForLogin, "/forgot-pwd?q={}", email)
      .Headers(EHeaderType::Login)
      .NeverSetsClock()
      .Answer<BaseResponse>(ShowSuccess(callback));
}

void AccountCalls::UpdatePassword(const UpdatePasswordModel& model, Callback<bool, const QString&> callback) {
  Post(Config().remoteConfigURLForLogin, "/updatePassword")
      .Body(model)
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer<BaseResponse>(PassMessage(callback));
}

void AccountCalls::AddUserDetails(const Call::Fields& userData, Callback<bool> callback) {
  Post(Config().remoteConfigURLForUser, "/v5/user").Form(userData).Answer(callback);
}

void AccountCalls::UpdateUserDetails(const Call::Fields& userData, Callback<bool> callback) {
  Put(Config().remoteConfigURLForUser, "/v5/user").Form(userData).Answer(callback);
}

// The request runs in the session of `account`, and the guest's token travels in the form. For the
// guest token "g1", the single field "attributes" holds {"kcolco6":"g1"}. `account` must not be
// empty, because WithToken() would then fall back to the current session.
void AccountCalls::MergeGuestAccount(const QString& guest, const QString& account, Callback<bool> callback) {
  Put(Config().remoteConfigURLForUser, "/v5/user")
      .Form({{"attributes", JsonText(Json{{"kcolco6", guest}})}})
      .WithToken(account)
      .OffersRetry(callback)
      .Answer(callback);
}

void AccountCalls::GetUserDetails(bool isRegCoinsNeed,
                                  Callback<bool, const UserDetailsResponseModel&, bool> callback,
                                  const QString& token, bool isQuiet) {
  // The alert filter ignores the status, so `isQuiet` silences or allows the alerts for all
  // failures alike. The callback's last argument tells a timeout from a refusal by the server.
  Get(Config().remoteConfigURLForUser, isRegCoinsNeed ? "/v4/user?reg_coins=1" : "/v4/user")
      .WithToken(token)
      .AlertsFor([=](int) { return !isQuiet; })
      .Timeout(kStartupTimeout)
      .Answer(callback);
}

void AccountCalls::DeleteUserDetails(Callback<bool, const BaseResponse&> callback) {
  // The callback gets the whole BaseResponse, so it can show the server's message itself. If the
  // user declines a retry, that response is a default one without a message.
  Delete(AppConfig::FillPlaceholders(Settings::AuthHost()), "/api/auth/delete-user-account")
      .WithoutAlerts()
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void AccountCalls::DeactivateUserAccount(Callback<bool, const BaseResponse&> callback) {
  Delete(AppConfig::FillPlaceholders(Settings::AuthHost()), "/api/auth/deactivate-user-account")
      .WithoutAlerts()
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void AccountCalls::GetReferralSettings(Callback<bool, const ReferralBonus&, double> callback) {
  Get(Config().remoteConfigURLForUser, "/v4/dashboard/referral")
      .Answer<std::vector<ReferralSettingsData>>([callback](auto& reply) {
        // A failed call leaves `data` empty, so this check covers failures as well as successful
        // replies without a bonus. For example, status 200 with an empty list gives
        // callback(false, {}, 0). The order matters: `data[0]` may be read only after the first
        // test.
        const bool isComplete = !reply.data.empty() && !reply.data[0].bonus.empty();
        if (isComplete)
          callback(true, reply.data[0].bonus[0], reply.data[0].price_from);
        else
          callback(false, {}, 0);
      });
}

void AccountCalls::GetUserReferralCode(Callback<bool, const QString&, bool> callback) {
  Get(AppConfig::FillPlaceholders(Settings::UserHost()), "/v4/addUserReferralLink")
      .Changes()
      .Answer<ReferralCode>(
          [callback](auto& reply) { callback(reply.success, reply.data.referral_code, reply.timedOut); });
}

void AccountCalls::ClaimPromoCodeRewards(const QString& promoCode, const QString& nickname,
                                         Callback<bool, const QString&> callback) {
  Post(Config().remoteConfigURLForPromoCode)
      .Body(Json{{"promo_code", promoCode}, {"nick_name", nickname}})
      .OffersRetry(callback)
      .Answer<BaseResponse>(PassMessage(callback));
}

void AccountCalls::GetProfilePics(Callback<bool, const std::vector<AvatarDataResponseModel>&> callback) {
  Get(Config().remoteConfigURLForAvatarPics).NoHeaders().AlwaysSetsClock().OffersNoUpdate().Answer(callback);
}

void AccountCalls::GetTeamsList(Callback<bool, const TeamsZipModel&> callback) {
  Get(Config().remoteConfigURLForTeamsList, "/mobile/teams")
      .NoHeaders()
      .Timeout(kStartupTimeout)
      .Answer(callback);
}

void AccountCalls::UpdateContactTokenDetails(const QString& userId, const QString& userName,
                                             const QString& nickname, int level, const QString& emailId,
                                             const QString& issueType, const QString& number,
                                             const QString& description, Callback<bool> callback) {
  // Encodes spaces as "+", so "Pixel 7" becomes "Pixel%207" and then "Pixel+7". A real plus sign
  // has already become "%2B" by then, so the two can't be confused.
  const QString model = QString::fromLatin1(QUrl::toPercentEncoding(DeviceInfo::Model())).replace("%20", "+");
  Json ticket = {{"userid", userId},
                 {"name", userName},
                 {"email", emailId},
                 {"topicId", issueType},
                 {"level", QString::number(level)},
                 {"phone", number},
                 {"nickname", nickname},
                 {"appVersion", DeviceInfo::AppVersion()},
                 {"device_os", DeviceInfo::OsVersion()},
                 {"device_type", model}};
  QString message;
  // Repeats the fields as readable lines, such as "level: 12<br/>". The values are read as
  // QString, which is why the level is stored as text above. "topicId" is left out of the message.
  for (const char* key :
       {"userid", "name", "email", "phone", "nickname", "level", "appVersion", "device_os", "device_type"})
    message += QString("%1: %2<br/>").arg(key, ticket[key].get<QString>());
  // The extra line break puts an empty line before the user's text. This must happen before Body()
  // and Signs(), which turn the ticket into text at once.
  ticket["message"] = message + "<br/>" + description;

  // The support service's replies have no fixed format, so any reply without an error status counts as a
  // success.
  Post(Config().remoteTicketURL)
      .Body(ticket)
      .Signs({{"attributes", ticket}})
      .Send([callback](const WebReply& reply) {
        const std::optional<BaseResponse> error = FromJson<BaseResponse>(reply.body);
        // The reply is rejected for an HTTP error or for a status in its JSON other than 200. HTTP
        // 200 with {"status":500} is rejected, but HTTP 201 with the plain text "ok" passes,
        // because unparsable text has no status to check. A JSON status of 0 is ignored.
        const bool isRejected = reply.status >= 400 || (error && error->status && error->status != 200);
        const bool success = !reply.body.isEmpty() && !isRejected;
        // An empty body is a failure, too, whatever its status. If nothing was sent, the callback
        // gets its failure without an alert.
        if (!success && Call::WasSent(reply))
          APIHandler::GetInstance()->CreateAlert(
              "Warning", error && !error->message.isEmpty()
                             ? error->message
                             : "COULDN'T SEND YOUR MESSAGE. CHECK YOUR CONNECTION AND TRY AGAIN.");
        callback(success);
      });
}

void AccountCalls::GetUserVIPStatus(Callback<bool, const UserVIPResponseData&> callback, bool isQuiet) {
  Get(Config().remoteConfigURLForPurchaseWithCoin, "/user_role")
      .AlertsFor([=](int) { return !isQuiet; })
      .Answer<std::vector<UserVIPResponseData>>([callback](auto& reply) {
        // Uses the first entry of the list. A failure or an empty list gives a default record, so
        // the callback can get `true` together with default values.
        callback(reply.success, reply.data.empty() ? UserVIPResponseData() : reply.data[0]);
      });
}
