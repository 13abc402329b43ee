/*
 * Tests three separate debugging aids: the trip of a kneel layout through JSON, an asset bundle
 * manager whose address leads nowhere, and the wording of memory sizes.
 */
#include "Scripts/Debug/Bundles/AssetBundleManagerDebug.h"
#include "Scripts/Debug/Kneel/KneelDebugData.h"
#include "Scripts/Debug/Panel/BootDebugPanelParts.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {

TEST(KneelDebugUtil, WritesALayoutThatTheGreetingAndItselfReadBack)
{
    using Style = KneelBaseData::EffectStyleEnum;
    const KneelDebugData tuned {
        .SwordId = 3, .EffectType = Style::STANDING, .MainScale = 1.5f, .BustMoveEndPosY = -0.1f};
    const std::string text = KneelDebugUtil::KneelDebugDataToJson(tuned, true);
    EXPECT_TRUE(text.starts_with(R"({"sword_id": 3,"effect_style": 2,"animation_type": 0,"main_scale": 1.5,)")) << text;
    JsonValue layout = JsonValue::Parse(text);
    EXPECT_EQ(KneelBaseData(layout).BustMoveEndPos.y, -0.1f);

    // Holds the layout by reference, so each call reads it with the keys removed so far.
    const auto read = [&layout] { return KneelDebugUtil::CreateKneelDebugData(layout.Write(), 1, 3, Style::STANDING); };
    // A missing face_scale is filled in and gives the same text again, while a missing main_scale
    // throws.
    layout.Remove("face_scale");
    EXPECT_EQ(KneelDebugUtil::KneelDebugDataToJson(read(), true), text);
    layout.Remove("main_scale");
    EXPECT_THROW(read(), JsonException);
}

TEST(AssetBundleManagerDebug, StartsAndLoadsWithoutAServer)
{
    GameStage stage;
    const auto manager = Make<AssetBundleManagerDebug>();
    stage.Await(manager->Initialize("https://nowhere.invalid/", {}));
    const auto loading = manager->LoadAsset<GameObject>("Morvek/InNoBundle.prefab", {});
    // The load has to be done before any waiting, though it finds nothing.
    ASSERT_TRUE(loading.IsDone());
    EXPECT_FALSE(stage.Await(loading));
}

TEST(BootDebugPanelMemoryInfo, WritesSizes)
{
    using Info = MorvekDebug::BootDebugPanelMemoryInfo;
    EXPECT_EQ(Info::toDisplaySize(1572864), " 1.50MB");
    EXPECT_EQ(Info::toDisplaySizeAuto(1023), "1023B");
    // 2^51 bytes are 2^11 times 2^40, hence 2048TB: no larger unit takes over at 1024.
    EXPECT_EQ(Info::toDisplaySizeAuto(int64_t(1) << 51), "2048TB");
}

}
