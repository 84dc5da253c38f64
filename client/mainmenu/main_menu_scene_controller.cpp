#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/common/audio/audio_manager.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

void MainMenuSceneController::RunStartUp() {
    _timeClientRpc->GetServerTime();
    _audioManager->PlayMusicLoop("menu_music");
}

}
