#include "client/arena/battleparts/combatant_texture.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client {

using CombatantTextureTest = SceneTest;

TEST_F(CombatantTextureTest, EachPartTakesItsOwnMaterial) {
    Show("Tank: CombatantTexture indexMaterial=1|0|0|2 rendererExceptionsList=Flag\n"
         "    Hull: ModelRenderer\n"
         "    Turret: ModelRenderer\n"
         "    Flag: ModelRenderer\n"
         "    Gun: ModelRenderer\n"
         "    Wheel: ModelRenderer");
    auto* texture = Get<CombatantTexture>("Tank");
    auto own = FindMaterial("friend"), other = FindMaterial("enemy");
    texture->Init();
    texture->SetMaterial({own, other});
    auto material = [](const char* part) {
        auto& all = Get<ModelRenderer>(part)->materials;
        return all.IsEmpty() ? nullptr : all[0];
    };
    EXPECT_EQ(material("Hull"), other);
    EXPECT_EQ(material("Turret"), own);
    for (auto* part : {"Flag", "Gun", "Wheel"}) EXPECT_FALSE(material(part)) << part << " keeps its own";
}

}
