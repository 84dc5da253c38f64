#pragma once
#include <string>
#include <string_view>

namespace Engine {

// Makes the data of a GroundMesh from a file of content/ground/, when the content is built:
//
//     ground -70,-120 70,120 height=2     # level, between two corners (x,z)
//     slope -20,0 20,10 height=2 to=8     # rises towards its second corner's z
//     kind 8 -5,-5 5,5                    # a place of a kind that some may not enter
//     gap 30,-10 40,10                    # nobody walks here
//     turned                              # all of the above once more, on the opposite side of 0,0
std::string BuildGround(std::string_view text, const std::string& place);

}
