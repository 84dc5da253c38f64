#pragma once
#include "client/mainmenu/mail/mail_post_slot.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/row_list.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine { class InputField; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class MailPostMessage;
struct GetListMailArgs;
struct GetRewardFromPromoCodeUnsuccessArgs;
struct LootFromChestData;
struct SendMailMessageArgs;

// The player's mail: its list, or the message that he reads. Here he also redeems promo codes and finds the game's pages
// in the social networks.
class MailPostController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(MailPostController, BaseBehaviour)
    NEEDS(
        (class Profile*) _profile,
        (class ServerRequests*) _server,
        (Time*) _time,
        (class ProfileController*) _profileController,
        (class AnalyticsController*) _analyticsController,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class MainMenuSceneController>) _mainMenuSceneController)
    FIELDS(
        (Link<SceneObject>) pnlListMessages,
        (Link<MailPostMessage>) mailPostMessage,
        (Link<MailPostSlot>) slotSample,
        (Link<InputField>) promoText,
        (Link<ButtonClickHandler>) promoSendButton)
    CALLS(CloseMessage, OnClickSendPromo, OnClickFB, OnClickTW, OnClickVK, OnClickYT)

    void GetMail();
    void OpenMessage() { ShowMessage(true); }
    void CloseMessage() { ShowMessage(false); }
    void RewardIconDisable(int messageId);
    void OnClickSendPromo();
    void OnClickFB();
    void OnClickTW();
    void OnClickVK();
    void OnClickYT();

    static String ThemeText(MailTheme theme);
    String GetFormatTime(int64_t milliseconds) const;  // "2d ago"

    void PreOpen() override { GetMail(); }

    void OnWake() override;

private:
    void OnGetListMail(Ref<GetListMailArgs> args);
    void SetSlot(MailPostSlot& slot, const MailDataPreview& mail);
    void OnClickMailSlot(int messageId);
    void SendMailMessage(Ref<SendMailMessageArgs> args);
    void ShowMessage(bool isOpen);
    void UpdateMailMark();

    void OnInputPromoChanged(String text);
    void GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot, MailSourceType mailSourceType);
    void OnGetRewardFromPromoCodeUnsuccess(Ref<GetRewardFromPromoCodeUnsuccessArgs> args);

    RowList<MailPostSlot> _slotsMailList;
    List<Ref<MailDataPreview>> _mailDataList;
};

}
