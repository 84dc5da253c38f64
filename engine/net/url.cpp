#include "engine/net/url.h"
#include <algorithm>
#include <regex>
#include "framework/values/exceptions.h"

namespace Engine {

Url::Url(const std::string& text) {
    static const std::regex form(R"((\w+)://(\[[^\]]+\]|[^:/?#]+)(?::(\d+))?([^#]*)(?:#.*)?)");
    std::smatch part;
    if (!std::regex_match(text, part, form)) throw FormatException("no web address: " + text);
    scheme = part[1];
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    host = part[2];
    if (host[0] == '[') host = host.substr(1, host.size() - 2);
    port = part[3];
    if (port.empty()) port = scheme == "wss" || scheme == "https" ? "443" : "80";
    target = part[4];
    if (!target.starts_with('/')) target = '/' + target;
}

}
