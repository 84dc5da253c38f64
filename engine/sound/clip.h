#pragma once
#include <cstdint>
#include <vector>
#include "base/values/list.h"
#include "base/values/mortal.h"
#include "base/values/string.h"

namespace Engine {

// A sound that can be played, one channel of samples.
struct AudioClip : Shared, Mortal {
    static constexpr int Rate = 44100;

    String name;
    std::vector<int16_t> samples;  // of a loop, which is long, they come some frames later
    float Length() const { return float(samples.size()) / Rate; }
};

// Sounds are made from a few lines each, as pictures are: files below content/sounds/ hold them.
//
//     explosion
//         noise 900 1.2 to=80                       # a hiss that falls from 900 to 80 Hz in 1.2 seconds
//         tone 90 0.5 to=35 volume=0.8
//     fanfare
//         notes C4 E4 G4 - C5 beat=0.15 wave=horn   # "-" is a rest, "C4:2" lasts two beats
//         then E4 G4 C5 - E5                        # goes on in the same voice
//
// The waves are tone, flute, horn, noise and drum. `at` delays a part, `attack` is how long it swells; it fades until
// its end. `times` repeats a line of notes, and each note rings for `ring` times its length. A line `loop` closes the
// melody, so that it can be played again and again.
//
// Several names may stand before the parts that they share. A word that ends in "_" begins all names behind it in its
// line, one that begins with "_" ends all names before it, and the name of a group stands for its members:
//
//     group soldiers rookie_1 rangers_1
//     battle_die_ soldiers dog_1
Ref<AudioClip> FindClip(std::string_view name);  // made when first asked for; none when no file has the sound
void DropUnusedClips();                          // all that nobody else holds; they are made anew when asked for
List<String> ClipNames(std::string_view file);   // all that the file holds, "battle/music"

}
