#include "client/common/audio/audio_volume_handler.h"
#include "base/log/log.h"
#include "common/camera_utils.h"

namespace Kestrova::Client {

void AudioVolumeHandler::OnWake() {
    BuildUp();
    camera = Camera::Main();
    gameSize = CameraUtils::GetGameSize();
    AddPrefixSounds();
}

void AudioVolumeHandler::AddClipKeyPrefixes(const List<String>& prefixes) {
    clipKeyPrefixes.AddRange(prefixes);
    AddPrefixSounds();
}

void AudioVolumeHandler::AddPrefixSounds() {
    for (auto& prefix : clipKeyPrefixes) {
        List<String> keys;
        for (auto& db : audioManager->audioDBs)
            if (keys.IsEmpty()) keys = db->GetClipKeysWithPrefix(prefix);
        if (keys.IsEmpty()) Log::Warning("Sounds with prefix {0} was not found, ignoring.", prefix);
        AddClipKeys(keys);
    }
}

void AudioVolumeHandler::OnLateStep() {
    if (target) ChangeVolume(IsInCamera() ? GetVolume() : 0);
}

bool AudioVolumeHandler::IsInCamera() const {
    if (!camera) return false;
    auto place = camera->ToScreen(target->WorldPosition());
    return place.x >= 0 && place.x < gameSize.x && place.y >= 0 && place.y < gameSize.y;
}

float AudioVolumeHandler::GetVolume() const {
    if (!camera) return 0;
    float distance = (target->WorldPosition() - camera->object->WorldPosition()).Length();
    if (distance > maxDistance) return 0;
    return distance < minDistance ? 1 : (maxDistance - distance) / std::abs(maxDistance - minDistance);
}

void AudioVolumeHandler::ChangeVolume(float volume) {
    for (auto& key : clipKeys) audioManager->ChangeSoundVolume(key, volume, object->Parent());
}

}
