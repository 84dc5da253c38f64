// The service's start, its storage, and the access token by which the server knows this device.
#include "base/log/log.h"
#include "base/text/hex.h"
#include "base/values/guid.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "engine/scenes/scenes.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

void ProfileController::OnInjected() {
    LoadPlayerData();
    _rewardSourceExtra = "";
    ListenToServer();
    Log::Debug("[ProfileController] Scene {0}", Scenes::ActiveName());
}

// Scenes and windows subscribe later than this, so they find the models already updated.
void ProfileController::ListenToServer() {
    HearOfCurrencies();
    HearOfChests();
    HearOfCards();
    HearOfPowerCards();
    HearOfRentedCards();
    HearOfShop();
    HearOfDaily();
    HearOfEvents();
    HearOfMenu();
    HearOfFriends();
    HearOfClan();
    HearOfClanChat();
    HearOfClanWar();
    HearOfClanBuildings();
    HearOfOffers();
    _profile->OnGetAccessTokenFromClient.Add(this, &ProfileController::OnGetAccessTokenFromClient);
}

// Whoever loses his token loses his account, so it is also taken out of a text that can't be read otherwise.
static String TokenIn(const std::string& damaged) {
    constexpr std::string_view name = "\"accessToken\":\"";
    size_t at = damaged.find(name);
    if (at == damaged.npos) return "";
    size_t start = at + name.size(), end = damaged.find('"', start);
    return end == damaged.npos ? "" : damaged.substr(start, end - start);
}

void ProfileController::LoadPlayerData() {
    playerData = _storage->Find<PlayerData>("data");
    if (!playerData) {
        auto token = TokenIn(_storage->GetSerialized("data"));
        ResetPlayerData();
        if (token == "") return;
        playerData->accessToken = token;
    }
    MigrateAccessToken();
}

void ProfileController::SaveProfile() {
    _storage->Put("data", playerData);
    _storage->Save();
}

void ProfileController::ResetPlayerData() {
    playerData = New<PlayerData>();
    _storage->Put("data", playerData);
}

// Tokens of earlier versions were "at_" and the Facebook id itself.
void ProfileController::MigrateAccessToken() {
    if (playerData->accessTokenFacebookMigrated) return;
    std::string_view token = playerData->accessToken, id = token.substr(std::min<size_t>(3, token.size()));
    bool isNumber = !id.empty() && id.find_first_not_of("0123456789") == id.npos;
    if (isNumber && IsSameInAnyCase(token.substr(0, 3), "at_")) {
        playerData->socialId = CreateSocialIdFromFacebookId(id);
        playerData->accessToken = CreateAccessTokenFromSocialId(playerData->socialId);
    }
    playerData->accessTokenFacebookMigrated = true;
    SaveProfile();
}

void ProfileController::SetAccessToken(String accessToken) {
    playerData->accessToken = accessToken;
    playerData->accessTokenFacebookMigrated = true;
    SaveProfile();
}

String ProfileController::SetSocialId(String id) {
    playerData->socialId = id;
    SaveProfile();
    return id.IsNullOrEmpty() ? CreateAccessToken() : CreateAccessTokenFromSocialId(id);
}

String ProfileController::CreateSocialIdFromFacebookId(String facebookId) { return Md5(facebookId); }

String ProfileController::CreateAccessTokenFromSocialId(String socialId) { return "at_" + socialId; }

String ProfileController::CreateAccessToken() { return "at_" + NewGuid(); }

void ProfileController::OnGetAccessTokenFromClient(Ref<GetAccessTokenFromClientArgs> args) {
    _clientRpcController->Send("profile", "setAccessTokenFromClient",
        New<SetAccessTokenFromClientArgs>(args->userId, playerData->accessToken, args->adminComponentId));
}

}
