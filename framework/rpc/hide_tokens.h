#pragma once
#include <string>

namespace Vantrel {

// The text with *** in place of each access token, which begins with "at_" or stands behind its field's name, as in
// JSON, and of each id that a token can be made from.
// Whoever knows a token owns the player's account, so every text that may hold one passes here before it is logged.
std::string HideTokens(std::string text);

}
