#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/combatant_fall.h"
#include "engine/effects/renderer.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client {

// What each type of squad brings to the field.
class CombatantsTest : public SceneTest {
protected:
    template <class Check> static void ForEach(Check check) {
        for (auto& type : Members<SquadInfo::SquadType>()) {
            if (type.name == "None") continue;
            Frame::Reset();
            auto name = std::string(type.name);
            SCOPED_TRACE(name);
            ASSERT_TRUE(Template::Exists("combatants/" + name));
            auto* one = Scenes::Copy(Template::Get("combatants/" + name).Top())->Get<Combatant>();
            Run();
            ASSERT_TRUE(one && one->thisAnimator);
            check(*one);
        }
    }

    static std::vector<Vector3> Corners(const Combatant& one) {
        std::vector<Vector3> corners;
        for (auto* part : one.object->GetAllBelow<ModelRenderer>(true))
            corners.push_back(part->object->World().At({10, 10, 10}));
        return corners;
    }
};

TEST_F(CombatantsTest, EachHasAModelAndCanFireBeHitAndDieInThreeWays) {
    ForEach([](Combatant& one) {
        bool hasModel = false;
        for (auto* part : one.object->GetAllBelow<ModelRenderer>()) hasModel |= part->model != nullptr;
        EXPECT_TRUE(hasModel);
        for (auto* state : {"Attack", "Damage", "Death_1", "Death_2", "Death_3"})
            EXPECT_GT(one.thisAnimator->motions->ClipLength(state), 0) << state;
        for (auto slot : {SlotType::MainShot, SlotType::Hit}) EXPECT_TRUE(one.Get<CombatantSlots>()->GetSlot(slot));
    });
}

TEST_F(CombatantsTest, EachStandsAsBeforeOnceItHasFallenFiredAndBeenHit) {
    ForEach([](Combatant& one) {
        auto before = Corners(one);
        auto& fall = *one.Get<CombatantFall>();
        fall.Init();
        fall.StartAimation();
        Run();
        EXPECT_GT(Corners(one)[0].y, before[0].y + 20);
        Run(10);
        EXPECT_FALSE(fall.Get<Animator>()->IsOn());
        one.thisAnimator->SetTrigger("attack");
        Run(2);
        one.thisAnimator->Play("Damage");
        Run(10);
        auto after = Corners(one);
        for (size_t i = 0; i < before.size(); ++i) EXPECT_LT((after[i] - before[i]).Length(), 0.01f) << i;
    });
}

}
