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

TEST_F(CombatantTextureTest, EachHitIsSeenAlsoUnderSteadyFire) {
    Show("Tank: CombatantTexture\n"
         "    Hull: ModelRenderer");
    auto* texture = Get<CombatantTexture>("Tank");
    texture->Init();
    auto purple = [&] { return Get<ModelRenderer>("Hull")->materials[0]->GetColor("_Cover").a; };
    for (int hit = 0; hit < 5; ++hit) {
        texture->ShowDamage();
        Run();
        EXPECT_GT(purple(), 0.6f);
        Run(2);
        EXPECT_LT(purple(), 0.5f);
    }
    Run(4);
    EXPECT_EQ(purple(), 0);
}

}
