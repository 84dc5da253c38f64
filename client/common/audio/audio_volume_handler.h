#pragma once
#include "client/common/audio/audio_manager.h"
#include "engine/space/camera.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Makes an object's sounds quieter the farther it is from the camera, and silent outside the picture. It sits on a
// child of the object to which the sounds belong.
class AudioVolumeHandler : public BaseBehaviour {
public:
    CLASS(AudioVolumeHandler, BaseBehaviour)
    NEEDS((Reference<AudioManager>) audioManager)
    FIELDS(
        (float, 70) maxDistance,     // silent beyond it
        (float, 25) minDistance,     // as loud as it gets within it
        (Link<SceneObject>) target,  // whose distance counts
        (List<String>) clipKeys,
        (List<String>) clipKeyPrefixes)

    void AddClipKeys(const List<String>& keys) { clipKeys.AddRange(keys); }
    void AddClipKey(const String& key) { clipKeys.Add(key); }
    void AddClipKeyPrefixes(const List<String>& prefixes);
    void AddClipKeyPrefix(const String& prefix) { AddClipKeyPrefixes({prefix}); }
    void AddPrefixSounds();

    bool IsInCamera() const;
    float GetVolume() const;  // by the distance
    void ChangeVolume(float volume);

    void OnWake() override;
    void OnLateStep() override;

private:
    Link<Camera> camera;
    Vector2 gameSize;
};

}
