#include "client/ui/arena_camera_iphone_x.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/button_color.h"
#include "client/ui/edge_panel.h"
#include "client/ui/event_system_controller.h"
#include "client/ui/fps_check.h"
#include "client/ui/game_timer.h"
#include "client/ui/lock_panel.h"
#include "client/ui/menu_timers.h"
#include "client/ui/native_popup_controller.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/points.h"
#include "client/ui/progress_bar_hint.h"
#include "client/ui/quit_wnd.h"
#include "client/ui/state_reporter.h"
#include "client/ui/stepper.h"
#include "client/ui/ui_scaler_iphone_x.h"
#include "client/ui/update_controller.h"
#include "client/ui/waiting_window.h"
#include "client/ui/warning_popup.h"
#include "client/ui/window_line_controller.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Ui) {
    Singleton<NativePopupController>();
    SceneObject<WindowLineController>();
    SceneObject<NetNotificationWnd>();
    SceneObject<NotificationWnd>();
    SceneObject<WaitingWindow>();
    SceneObject<QuitWnd>();
    SceneObject<UpdateController>();
    SceneObject<EventSystemController>();
    SceneObject<LockPanel>();
    SceneObject<LockAdditionalPanel>();
    Component<WindowBehaviour>();
    Component<ButtonClickHandler>();
    Component<ButtonColor>();
    Component<Stepper>();
    Component<WarningPopup>();
    Component<ArenaCameraIphoneX>();
    Component<UiScalerIphoneX>();
    Component<EdgePanel>();
    Component<FpsCheck>();
    Component<StateReporter>();
    Component<StateReporterEventBroadcaster>();

    // The countdowns
    Component<ShopTimer>();
    Component<ShopTimerWithText>();
    Component<ClanTimerRequestCard>();
    Component<EventTimer>();
    Component<EventNextTimer>();
    Component<ChestTimer>();

    Component<Points>();
    Component<ProgressBarHint>();
    SceneObject<GameTimer>();
}

}
