#include "client/ui/native_popup_controller.h"
#include <map>
#include "client/common/services/service_settings.h"
#include "engine/outside/native_popups.h"

namespace Kestrova::Client {

static NativePopups::OnEnd ByAnswer(std::map<MessageState, NativePopupController::Action> actions) {
    return [=](MessageState answer) {
        auto action = actions.find(answer);
        if (action != actions.end() && action->second) action->second();
    };
}

void NativePopupController::ShowRatePopUp(String title, String message, String yesText, String laterText, String noText,
                                          Action yesAction, Action laterAction, Action noAction) {
    NativePopups::Show(title, message, {yesText, laterText, noText}, ServiceSettings::Get().storeId,
                       ByAnswer({{MessageState::RATED, yesAction},
                                 {MessageState::REMIND, laterAction},
                                 {MessageState::DECLINED, noAction}}));
}

void NativePopupController::ShowDialogPopUp(String title, String message, String yesText, String noText,
                                            Action yesAction, Action noAction, String url) {
    NativeDialog dialog{title, message, yesText, noText, url.IsNullOrEmpty() ? String() : url};
    NativePopups::Show(dialog.title, dialog.message, {dialog.yesButton, dialog.noButton}, dialog.urlString,
                       ByAnswer({{MessageState::YES, yesAction}, {MessageState::NO, noAction}}));
}

void NativePopupController::ShowMessagePopUp(String title, String message, String okText, Action okAction) {
    NativePopups::Show(title, message, {okText}, nullptr, [=](MessageState) {
        if (okAction) okAction();
    });
}

}
