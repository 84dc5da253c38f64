#include "client/mainmenu/launched_url_controller.h"
#include <charconv>
#include "base/log/log.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/profile.h"
#include "engine/outside/device.h"

namespace Kestrova::Client {

// The menu asks for these data at each return to the game: once they come, the line is alive.
void LaunchedUrlController::OnEnabled() {
    Hear(_profile->OnSetRestoreMainMenuData, &LaunchedUrlController::AddFriendByUrl);
}

// What an address may not hold is written there as %20, and a blank as +.
static std::string Decode(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        unsigned char code = 0;
        auto* digits = text.data() + i + 1;
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, code, 16).ptr == digits + 2) {
            result += char(code);
            i += 2;
        } else {
            result += text[i] == '+' ? ' ' : text[i];
        }
    }
    return result;
}

Map<String, String> LaunchedUrlController::GetRequestParameters(String url) {
    Map<String, String> parameters;
    std::string_view rest = url;
    size_t scheme = rest.find("://");
    if (scheme == rest.npos) return parameters;
    rest.remove_prefix(scheme + 3);
    while (!rest.empty()) {
        auto piece = rest.substr(0, rest.find_first_of("?&"));
        rest.remove_prefix(std::min(piece.size() + 1, rest.size()));
        if (piece.empty()) continue;
        auto name = piece.substr(0, piece.find('='));
        auto value = piece.substr(std::min(name.size() + 1, piece.size()));
        parameters.Set(Decode(name), Decode(value.substr(0, value.find('='))));
    }
    return parameters;
}

bool LaunchedUrlController::ChechValidityOfUserId(String userId) {
    std::string_view rest = userId;
    for (size_t length : {8, 4, 4, 4, 12}) {
        auto group = rest.substr(0, rest.find('-'));
        if (group.size() != length) return false;
        rest.remove_prefix(std::min(group.size() + 1, rest.size()));
    }
    return userId.size() == 36;  // nothing follows
}

// 0 for one that somebody has changed
static int64_t ReadTime(const std::string& text) {
    int64_t time = 0;
    auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), time);
    if (fault == std::errc::result_out_of_range) {
        Log::Debug("[LaunchedUrlController] Неправильный формат времени: пользователь изменил строку в ссылке, "
                   "добавил лишние символы, строка стала слишком длинной");
        return 0;
    }
    if (!text.empty() && (fault != std::errc() || end != text.data() + text.size())) {
        Log::Debug("[LaunchedUrlController] Неправильный формат времени: пользователь изменил строку в ссылке, "
                   "добавил некорректные символы");
        return 0;
    }
    return time;
}

void LaunchedUrlController::AddFriendByUrl() {
    Log::Debug("[AddFriendByUrl] call");
    String url = ThisDevice::Preference("launchedUrl");
    Log::Debug("[AddFriendByUrl] url: {0}", url);
    ThisDevice::SetPreference("launchedUrl", "");
    String userId, timeText = "";
    for (auto& [name, value] : GetRequestParameters(url)) {
        if (IsSameInAnyCase(name, "userId") && ChechValidityOfUserId(value)) userId = value;
        if (IsSameInAnyCase(name, "time")) timeText = value;
    }
    int64_t time = ReadTime(timeText);
    Log::Debug("[AddFriendByUrl] time: {0}", time);
    if (userId.IsNull()) return;
    if (!_menuUnlocks->AreClansOpen())
        return Log::Debug("[LaunchedUrlController] Not enough battle points for get invite!");
    if (!_clientRpcController->Send("profile", "addFriendByUrl", New<AddFriendByUrlArgs>(userId, "", time)))
        ThisDevice::SetPreference("launchedUrl", url);  // for the next time
}

}
