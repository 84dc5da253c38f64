#include "client/cheater/cheater_account.h"
#include "base/log/log.h"
#include "base/text/utf16.h"
#include "client/cheater/cheater.h"
#include "client/cheater/typed_number.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/services/service_settings.h"
#include "client/offers/offer_special_window.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/panel_shop_special.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/button.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "framework/config/config.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void CheaterSkipTutorial::SkipAllTutorial() {
    Log::Debug("[Cheater][SkipAllTutorial]");
    if (Utf16Length(inputFieldId->Value()) < 2) return;
    _profileController->playerData->notificationSubscriberData = New<NotificationSubscriberData>();
    btnSkip->interactable = false;
    _profileController->SetStepBattleTutorial(2);
    for (auto& step : Members<TutorialTriggersList>())
        if (_triggerSystem->GetState()->GetTrigger(std::string(step.name)))
            _triggerSystem->DisposeTrigger(std::string(step.name));
    for (auto& flag : Members<TriggerBoolParameters>())
        if (_triggerSystem->GetBoolValue(TriggerBoolParameters(flag.value)))
            _triggerSystem->SetBoolParameter(TriggerBoolParameters(flag.value), true);
    _profile->OnCheaterSkipAllTutorialCallback.AddIfMissed(this, &CheaterSkipTutorial::OnCheaterSkipAllTutorialCallback);
    _clientRpcController->Send("cheater", "cheaterSkipAllTutorial",
                               New<CheaterSkipAllTutorialArgs>(inputFieldId->Value()));
}

void CheaterSkipTutorial::OnCheaterSkipAllTutorialCallback() { _cheater->Restart(); }

void CheaterAddFriend::OnEnabled() {
    myUserId->text = _profileController->profileData->serverUserId;
    inputFieldFriendUserId->SetValue("");
    message->text = "";
}

void CheaterAddFriend::AddFriend() {
    String id = inputFieldFriendUserId->Value();
    message->text = "";
    message->color = {1, 0, 0, 1};
    if (id.IsNullOrEmpty()) {
        Log::Debug("Поле должно быть заполнено");
        message->text = "Поле не может быть пустым";
    } else if (id == _profileController->profileData->serverUserId) {
        message->text = "Вы пытаетесь добавить в друзья себя";
        Log::Debug(message->text);
    } else if (_clientRpcController->Send("profile", "addFriend", New<AddFriendArgs>(id, ""))) {
        message->color = {0, 1, 0, 1};
        message->text = "Друг добавлен";
    }
}

void CheaterReplaceToken::OnBtnReplace() {
    if (inputFieldId->Value().IsNullOrEmpty()) return;
    _profile->OnCheaterReplaceAccessTokenCallback.AddIfMissed(
        this, &CheaterReplaceToken::OnCheaterReplaceAccessTokenCallback);
    _clientRpcController->Send("cheater", "cheaterReplaceAccessToken",
                               New<CheaterReplaceAccessTokenArgs>(
                                   inputFieldId->Value(), ProfileController::CreateAccessToken(),
                                   New<Callback>("profile", "CheaterReplaceAccessTokenCallback")));
}

void CheaterReplaceToken::OnCheaterReplaceAccessTokenCallback(String newToken) {
    _profileController->SetAccessToken(newToken);
    _cheater->Restart();
}

constexpr std::string_view Protocol = "ws://";

// Without its protocol. Each environment keeps a server for every version of the client: "host/version=1.42".
String CheaterChangeServer::Address(TypeServer type) const {
    auto host = ServiceSettings::Get().gameServers.Get(NameOf(type));
    if (type == TypeServer::localhost) return host;
    std::string version = _config->Version->currentVersion.Text();
    return host + "/version=" + version.substr(0, version.find('.', version.find('.') + 1));
}

void CheaterChangeServer::OnEnabled() {
    List<String> names;
    std::string link = _config->MainWsRpcClient->url;
    if (link.starts_with(Protocol)) link.erase(0, Protocol.size());
    auto current = TypeServer::localhost;
    for (auto& one : Members<TypeServer>()) {
        names.Add(std::string(one.name));
        if (current == TypeServer::localhost && Address(TypeServer(one.value)) == link) current = TypeServer(one.value);
    }
    dropdownSelectServer->SetOptions(names);
    textCurrentServer->text = Format("Current server:\nTYPE: {0}\n Link: {1}", current, link);
}

void CheaterChangeServer::OnBtnChange() {
    std::string address = inputServer->Value().Text();
    if (address.empty()) address = Address(TypeServer(dropdownSelectServer->Value()));
    _config->MainWsRpcClient->url = std::string(Protocol) + address;
    OnBtnReconnect();
}

void CheaterChangeServer::OnBtnReconnect() { _cheater->Restart(); }

void CheaterShowPromo::OnWake() {
    CheaterWindow::OnWake();
    tglIgnoreMonday->Set(_globalController->isCheaterIgnoreMonday);
    tglIgnoreMonday->onChange.Add([this](bool isOn) { _globalController->isCheaterIgnoreMonday = isOn; });
}

void CheaterShowPromo::OnEnabled() { message->text = ""; }

void CheaterShowPromo::ShowPromo() {
    _server->AskQuietly("profile", "getPromo", New<GetPromoArgs>(inputFieldPromoId->Value()),
                        {Answer(_profile->OnGetPromoSuccessfull, this, &CheaterShowPromo::GetPromoSuccessfull),
                         Answer(_profile->OnGetPromoUnSuccessfull, this, &CheaterShowPromo::GetPromoUnSuccessfull)});
}

void CheaterShowPromo::GetPromoSuccessfull(Ref<GetPromoSuccessfullArgs> args) {
    _profileController->AddLastShownPlacements(args->promoId, _time->ServerNow().ticks);
    _offerSpecialWindow->Show(args->promoId, args->reward, [this](String id) { _panelShopSpecial->Unlock(id); });
    Hide();
    _cheater->ClosePanel();
}

void CheaterShowPromo::GetPromoUnSuccessfull(Ref<GetPromoUnSuccessfullArgs> args) {
    message->text = Format("Not found promo ID \"{0}\" in server", args->promoId);
    Log::Warning("[GetPromoUnSuccessfull] " + message->text);
}

void CheaterShowPromo::AddOffer(String method) {
    _clientRpcController->Send("cheater", method);
    _cheater->RestartSoon();
}

void CheaterShowPromo::SetSessionNumber() {
    String typed = inputFieldSessionNumber->Value();
    auto number = typed.IsNullOrEmpty() ? 1 : TypedNumber<int>(*inputFieldSessionNumber);
    if (!number) return;
    int session = std::max(*number, 1);
    inputFieldSessionNumber->SetValue(std::to_string(session));
    _profileController->SetSessionNumber(session);
}

void CheaterStatisticEditor::AchievementsReportBattlepoints() {
    auto points = TypedNumber(*inputFieldBattlepoints);
    if (!points || *points < 0) return;
    _socialPlatformsHandler->ReportBattlePoints(*points, [score = *points](bool isReported) {
        Log::Debug("[ReportBattlepoints] battlepoints {0}{1}", score, isReported);
    });
}

void CheaterStatisticEditor::AchievementsSendIncrement() {
    UserStatisticType type;
    if (!TryParse(dropdownAchievements->Chosen().Text(), type)) return;
    auto* known = SocialPlatformsHandler::Achievements().Find(type);
    auto achievement = known ? _socialPlatformsHandler->GetAchievement(known->id) : nullptr;
    if (!achievement) return;
    double before = achievement->percentCompleted;
    _socialPlatformsHandler->ReportAchievementProgress(known->id, [=](bool isReported) {
        Log::Debug("[SocialPlatformsHandler][ReportProgress] Type: {0} percentCompletedInGoogleBefore {1} "
                   "percentCompletedInGoogleAfter {2} Send result: {3}",
                   achievement->id, before, achievement->percentCompleted, isReported);
    });
}

}
