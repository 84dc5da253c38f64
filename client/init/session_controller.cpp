#include "client/init/session_controller.h"
#include <algorithm>
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/init/login_tables.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/net_notification_wnd.h"
#include "engine/frame/frame.h"
#include "engine/objects/life.h"
#include "engine/outside/device.h"
#include "engine/scenes/scenes.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/rpc_client_factory.h"
#include "framework/rpc/time.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

void SessionController::OnWake() {
    BuildUp();
    Frame::onPause.Add(this, &SessionController::OnPause);
}

void SessionController::OnDisabled() {
    _clientRpcController->OnRpcConnected.Remove(this, &SessionController::OnServerConnected);
    ListenToServer(false);
}

void SessionController::OnPause(bool isPaused) { _globalController->isAppPause = isPaused; }

bool SessionController::Connect(int& attempts) {
    if (_profileController->playerData->accessToken.IsNullOrEmpty())
        _profileController->SetAccessToken(ProfileController::CreateAccessToken());
    if (!_globalController->IsNetworkAvailable()) {
        _netNotificationWnd->Show("no_internet", true);
        return false;
    }
    answers = {};  // of the login before
    stopwatch.Reset();
    stopwatch.Start();
    _clientRpcController->OnRpcConnected.AddIfMissed(this, &SessionController::OnServerConnected);
    _clientRpcController->ConnectToServer();
    ++attempts;
    return true;
}

void SessionController::Disconnect() {
    _clientRpcController->OnRpcConnected.Remove(this, &SessionController::OnServerConnected);
    ListenToServer(false);
    Stop(watchdog);
    _clientRpcController->CloseConnection();
}

void SessionController::OnServerConnected(bool isConnect) {
    _clientRpcController->OnRpcConnected.Remove(this, &SessionController::OnServerConnected);
    stopwatch.Stop();
    Log::Debug("[{0}][OnServerConnected] isConnect {1}", Table().name, isConnect);
    if (isConnect) Login();
    Connected(isConnect);
    _analyticsController->SendTimeoutConnection(stopwatch.Milliseconds(), isConnect);
}

void SessionController::Login() {
    ListenToServer(true);
    _clientRpcController->LoginPvpOnServer(_profileController->playerData->accessToken);
}

void SessionController::ListenToServer(bool isOn) {
    auto listen = [&](auto& event, auto handler) {
        event.Remove(this, handler);
        if (isOn) event.Add(this, handler);
    };
    listen(_profile->OnSetServerVersion, &SessionController::SetServerVersion);
    listen(_profile->OnSetTechnicalWork, &SessionController::SetTechnicalWork);
    listen(_clientRpcController->OnLogged, &SessionController::Logged);
    listen(_clientRpcController->OnRpcError, &SessionController::CheckLogout);
    listen(_time->OnPingAndServerTime, &SessionController::GetServerTime);
    listen(_profile->OnGetProfileServer, &SessionController::GetProfileServer);
    auto* line = _rpcClientFactory->Client();
    if (!line) return;
    if (isOn) line->keeps = [this](auto& call) { return Keep(call); };
    else line->keeps = nullptr;
}

// What fills the new profile besides its snapshot, and the name of each in the log
static const Map<String, std::string_view> partsOfProfile = {
    {"SetRaidInformation", "RaidUser"}, {"SetTreasureInformation", "TreasureUser"},
    {"SendProfileClan", "ClanUser"}, {"SetBattlePassInformation", "BattlePass"}};

static bool IsPartOfProfile(const Ref<Invocation>& call) { return partsOfProfile.Contains(call->methodName); }

// What a login is told beside the profile, before or after it
static const List<String> besideProfile = {"SetEventRatesPrice", "SendOffersInfoList"};

// What a login is told before it brings the profile
static const List<String> forLogin = {"SetServerVersion", "SetUserId", "SetTechnicalWork", "GetProfileServer",
                                      "RestartGame", "ContinueGame", "GetAccessTokenFromClient", "NotificationShow"};

// What fills the new profile waits for it, and so does what happens once the server has taken its snapshot, such as a
// chest that is won. Earlier news changes the old profile. At the first login there is none: the snapshot has them.
bool SessionController::Keep(const Ref<Invocation>& call) {
    if (call->componentId == "system" || call->componentId == "time") return false;  // they are about the line
    if (!answers.profile && !IsPartOfProfile(call) && !besideProfile.Contains(call->methodName))
        return !_profileController->profileData && !forLogin.Contains(call->methodName);
    answers.kept.push_back(call);
    HandleIfComplete();
    return true;
}

void SessionController::SetServerVersion(Ref<SetServerVersionArguments> args) {
    if (!args->needUpdate) return;
    isBlocked = true;
    _netNotificationWnd->Show("error_need_update", true);
    _netNotificationWnd->SetListener([this] { NeedUpdate(); });
}

void SessionController::SetTechnicalWork(Ref<SetTechnicalWorkArguments>) {
    isBlocked = true;
    _netNotificationWnd->Show("error_server_stopped", true);
}

// Whoever plays on another device now would be logged out there by the next try.
void SessionController::CheckLogout() {
    auto reason = _clientRpcController->logoutReason;
    if (reason.IsNull()) return;
    isBlocked = true;
    Disconnect();
    _netNotificationWnd->ShowLogout(reason);
}

void SessionController::NeedUpdate() {
    ThisDevice::OpenUrl(GlobalController::APP_URL());
    Disconnect();
    LoadInit();
}

void SessionController::LoadInit() {
    _globalController->SetSceneLoadName("init");
    Scenes::Load("init");
}

// All of these leave in one frame, so that the answers come together.
void SessionController::Logged(String userId) {
    _clientRpcController->userId = userId;
    _timeClientRpc->GetServerTime();
    auto ask = [&](const char* component, const char* method, Ref<Record> what) {
        _clientRpcController->Send(component, method, what);
    };
    ask("profile", "getProfileUser", New<GetProfileUserArgs>(_stringsInitializer->CurrentLocaleKey()));
    ask("raidUser", "getRaidInformation", New<EmptyArgs>());
    ask("treasureUser", "getTreasureInformation", New<EmptyArgs>());
    ask("clanUser", "getProfileClanUser", New<EmptyArgs>());
    ask("battlePassUser", "getBattlePassInformation", New<EmptyArgs>());
    AwaitAnswers();
}

void SessionController::AwaitAnswers(float seconds) {
    Stop(watchdog);
    watchdog = Start(_timeClientRpc->GiveUpAfter(seconds, [this] { DelayCheckResponses(); }));
}

std::vector<std::string_view> SessionController::Answers::Missing() const {
    std::vector<std::string_view> missing;
    if (!serverTime) missing.push_back("ServerTime");
    if (!profile) missing.push_back("Profile");
    for (auto& [method, name] : partsOfProfile)
        if (std::ranges::none_of(kept, [&](auto& call) { return call->methodName == method; })) missing.push_back(name);
    return missing;
}

void SessionController::DelayCheckResponses() {
    if (_clientRpcController->isLogin)  // before that nothing was asked
        for (auto name : answers.Missing())
            Log::Debug("<color=red>[{0}][DelayCheckResponses] </color> request '{1}' did not receive a response",
                       Table().name, name);
    Disconnect();
    if (!isBlocked) MissAnswers();
}

// What the server forgot to send, or sent in a form of its own, costs the feature that needs it and nothing else.
void SessionController::HandlingResponses() {
    Log::Debug("[{0}][HandlingResponses]", Table().name);
    auto& player = *_profileController;
    auto snapshot = std::exchange(answers.profile, nullptr);  // one of which no profile comes is as good as missing
    player.profileData = New<ProfileData>(*player.playerData, *_globalController, *_triggerSystem, *snapshot);
    answers.profile = snapshot;
    Stop(watchdog);  // it tries again when no profile comes of the answer
    ListenToServer(false);
    auto use = [](std::function<void()> action) { Life::Guard("[HandlingResponses]", action); };
    use([&] {
        if (!player.GetLevelForAnalytic()) player.CheckLevelUpForAnalytics(answers.profile->battlePoints);
    });
    _loginTables->Fill(*answers.profile);
    auto& line = *_rpcClientFactory->Client();
    auto kept = std::exchange(answers.kept, {});
    auto news = std::stable_partition(kept.begin(), kept.end(), IsPartOfProfile);
    std::for_each(kept.begin(), news, [&](auto& call) { line.Invoke(call); });
    HandleAnswers();
    std::for_each(news, kept.end(), [&](auto& call) { line.Invoke(call); });
}

}
