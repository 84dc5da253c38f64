#include "common/base_behaviour.h"
#include "common/extensions/children.h"
#include "engine/scenes/scenes.h"
#include "framework/injection/catalogue.h"
#include "framework/injection/mask_finder.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::BaseBehaviourTest {

struct Page : BaseBehaviour {
    CLASS(Page, BaseBehaviour)
};
CATALOGUE(BaseBehaviourTest) { Component<Page>(); }

struct BaseBehaviours : testing::Test {
    BaseBehaviours() {
        tree = Template::Read("Top: Page\n"
                              "    A: Page\n"
                              "        Deep: Page\n"
                              "        Twin: Page\n"
                              "    B hidden: Page\n"
                              "    Twin: Page\n"
                              "        Deep: Page\n");
        top = Scenes::Copy(tree->Top());
        page = top->Get<Page>();
    }
    FreshCore game;
    std::unique_ptr<Template> tree;
    SceneObject* top;
    Page* page;
};

TEST_F(BaseBehaviours, ActsAfterADelayUnlessItIsHidden) {
    std::string done;
    EXPECT_NE(page->DoAfterDelay(0, [&] { done += "now "; }), 0u);
    EXPECT_EQ(done, "now ");
    page->DoAfterDelay(0.1f, [&] { done += "later "; });
    game.Frames(4);
    EXPECT_EQ(done, "now ");
    game.Frames(3);
    EXPECT_EQ(done, "now later ");

    page->DoAfterDelay(0.1f, [&] { done += "never "; });
    top->SetActive(false);
    EXPECT_EQ(page->DoAfterDelay(0, [&] { done += "never "; }), 0u);
    EXPECT_NE(game.TakeLog().find("[DoAfterDelay] gameObject Top not active!"), std::string::npos);
    top->SetActive(true);
    game.Frames(20);
    EXPECT_EQ(done, "now later ");
}

TEST_F(BaseBehaviours, FindsWhatLiesBelow) {
    EXPECT_EQ(page->GetComponentInChildren<Page>("Twin")->object->Path(), "/Top/Twin");  // the last of that name
    EXPECT_EQ(Page::GetComponentInChildren<Page>(*top->Child("A"), "Twin")->object->Path(), "/Top/A/Twin");
    EXPECT_EQ(page->GetComponentInChildren<Page>("B"), nullptr);
    EXPECT_NE(page->GetComponentInChildren<Page>("B", true), nullptr);
    EXPECT_EQ(page->GetComponentInChildren<Page>(), page);
    EXPECT_EQ(Page::GetComponentInChildren(*top, TableOfClass<Page>(), "Deep")->object->Path(), "/Top/Twin/Deep");
    EXPECT_EQ(FindChildRecursively(*top, "Twin")->Path(), "/Top/Twin");       // direct children first
    EXPECT_EQ(FindChildRecursively(*top, "Deep")->Path(), "/Top/A/Deep");
    EXPECT_TRUE(HasChild(*top, "wi"));
    DestroyChildren(*top, 1, "wi");
    EXPECT_EQ(top->ChildCount(), 2);
}

TEST_F(BaseBehaviours, ObjectsHavePathsWithMasks) {
    struct { const char* path; const char* found; } cases[] = {
        {"/Top/*/Deep", "/Top/A/Deep"},
        {"Twin/Deep", "Can't find game object \"/Top/A/Twin/Deep\""},
        {"Top/B", "/Top/B"},
        {"Top/B/*", "Can't find game object \"/Top/B/*\""},
        {"/A", "Can't find game object \"/A\""},
        {"A//Deep", "Invalid path: A//Deep"},
        {"/", "Invalid path: /"},
        {"*/A", "Path can't start with symbol \"*\"!"},
    };
    for (auto& [path, found] : cases) {
        std::string result;
        try {
            result = FindByMask(path)->Path();
        } catch (const ContainerException& failure) {
            result = failure.what();
        }
        EXPECT_EQ(result, found);
    }
    EXPECT_EQ(FindOrThrow("/Top/A"), FindOrThrow("A"));
    EXPECT_THROW(FindOrThrow("Top/C"), ContainerException);
}

}
