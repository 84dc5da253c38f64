#pragma once
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// A button that sends one command to the server. Its content line says all of it:
//
//     Shop use=widgets/cheater_button: CheaterCommand method=cheaterSetPiggyCoolDownTime from=Seconds ifEmpty=1 then=Restart
//
// Nothing is sent while a field holds something else than it should.
class CheaterCommand : public BaseBehaviour {
public:
    CLASS(CheaterCommand, BaseBehaviour)
    MEMBER_PLAIN_ENUM(Then, Stay, Close, Restart)
    NEEDS((class ClientRpcController*) _clientRpcController, (Reference<class Cheater>) _cheater)
    FIELDS(
        (String) component,             // "cheater" unless set
        (String) method,
        (List<Link<SceneObject>>) from, // input fields and lists, which fill the argument's fields in this order
        (String) ifEmpty,               // what an empty input field counts as; without it nothing is sent then
        (int64_t, INT64_MIN) least,     // a smaller number isn't sent
        (String) ifWrong,               // is logged where no number stands, and 0 is sent then
        (String) word,                  // fills the argument's next field
        (String) log,                   // {0} is what is chosen in the first list, and {1} its place there
        (Then) then)
    CALLS(Send)

    void Send();

    void OnWake() override { BuildUp(); }
};

}
