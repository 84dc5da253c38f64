#include "engine/scenes/bundle.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using namespace Engine;

TEST(BundleTest, AnOrdinaryArchiveHoldsContent) {
    std::string pattern = std::filesystem::temp_directory_path() / "tolvane-test-XXXXXX";
    std::filesystem::path folder = mkdtemp(pattern.data());
    std::filesystem::create_directory(folder / "ui");
    std::ofstream(folder / "ui/row") << "Row\n    Label\n";
    std::ofstream(folder / "words") << "one two";
    auto file = (folder / "more.tar.gz").string();
    ASSERT_EQ(std::system(("tar -C " + folder.string() + " -czf " + file + " words ui/row").c_str()), 0);

    auto bundle = Bundle::Load(file);
    ASSERT_TRUE(bundle);
    EXPECT_EQ(bundle->Paths().Count(), 2);
    EXPECT_EQ(bundle->Paths()[1], "ui/row");
    EXPECT_EQ(bundle->Text("words"), "one two");
    EXPECT_TRUE(bundle->Text("nothing").IsNull());
    EXPECT_TRUE(bundle->FindTemplate("ui/row")->Top().Find("Label"));

    auto packedAs = [&](const std::string& kind, const std::string& options) {
        auto other = (folder / kind).string();
        EXPECT_EQ(std::system(("tar -C " + folder.string() + " " + options + " -cf " + other + " words").c_str()), 0);
        return bool(Bundle::Load(other));
    };
    EXPECT_TRUE(packedAs("tar", ""));
    EXPECT_FALSE(packedAs("tar.xz", "--xz")) << "only these kinds; for some the library starts other programs";
    std::ofstream(folder / "words").close();
    std::filesystem::resize_file(folder / "words", 300 << 20);
    EXPECT_FALSE(packedAs("bomb", "-z")) << "300 MB in 300 KB";
    std::ofstream(folder / "words") << "one two";

    EXPECT_FALSE(Bundle::Load((folder / "words").string()));
    EXPECT_FALSE(Bundle::Load((folder / "missing").string()));
    std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
    EXPECT_FALSE(Bundle::Load(file));
    std::filesystem::remove_all(folder);
}
