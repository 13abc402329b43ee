/*
 * Asks the bundle manager for assets by the paths the game's own helpers build: whether they exist
 * for each player sword, whether one figure's click mask tells body from empty space, and whether
 * two voice clips are short. The fixture's constructor begins the journey, so a test can use the
 * master table and the bundles from its first line.
 */
#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/Widgets/SwordClickHitTest.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

// What the packer makes of Content/Figures, as the game gets it.
class Figures : public PlayerJourney {
protected:
    static constexpr int ENRAI = 89;

    Figures() { begin("veteran"); }

    static AssetBundleManager& bundles() { return *AssetBundleManager::Instance(); }
    template<class T>
    T& load(const std::string& inPath)
    {
        // The result is dereferenced at once, so the path must name an asset of type T.
        return *stage.Await(bundles().LoadAsset<T>(inPath, {}));
    }
};

TEST_F(Figures, EveryFormHasWhatTheScreensAskOfIt)
{
    const auto swords = SwordMasterTable::GetPlayerSword();
    // With an empty table the loop below would check nothing and the test would pass.
    ASSERT_FALSE(swords.empty());
    for (const SwordMaster* sword : swords) {
        const int id = sword->SwordId;
        // Card name and crest go by BaseId, the rest by SwordId. EXPECT lets the loop run on, so
        // one run lists each gap with its id and path.
        for (const std::string& path :
             {SwordData::GetSpritePath(id, "SeriousGlow"), SwordData::GetPrefabPath(id, "Break"),
              SwordData::GetIconAtlasPath(id), SwordData::GetPortraitPath(id), SwordData::GetCardPath(id, "Injury"),
              SwordData::GetCardNamePath(sword->BaseId), SwordData::GetCrestPath(sword->BaseId) + "Large.png",
              SwordData::GetAlbumSpPrefabPath(id, "02_Normal"), SwordData::GetAlbumSpPrefabPath(id, "11_WorkBustUp"),
              SwordData::GetTwoSwordPrefabPath(id, "InjuryBig"),
              VoicePathUtil::GetVoicePath(VoicePathUtil::HOME, id, VoiceCategory::HOME02, 1),
              VoicePathUtil::GetVoicePath(VoicePathUtil::QUESTMAP, id, VoiceCategory::BATTLE_SCOUT, 1),
              VoicePathUtil::GetVoicePath(VoicePathUtil::RANK_MASTER, id, VoiceCategory::LEAVE_REQUEST, 1)})
            EXPECT_TRUE(bundles().AssetPathExists("Assets/" + path)) << id << ": " << path;
    }
}

TEST_F(Figures, ATouchHitsHisBodyAndPassesBesideIt)
{
    GameObject& figure = Clone(load<GameObject>(SwordData::GetPrefabPath(ENRAI, "Normal")));
    stage.Frame();
    const SwordClickHitTest& mask = *figure.GetComponent<SwordClickHitTest>();
    EXPECT_TRUE(mask.HitTest(768, 1230)); // his face
    EXPECT_FALSE(mask.HitTest(768, 180)); // between his feet
    // Points level with his face but beside him, then a negative x and a very large y: coordinates
    // off the picture must count as a miss.
    EXPECT_FALSE(mask.HitTest(1350, 1230));
    EXPECT_FALSE(mask.HitTest(-1, 1230));
    EXPECT_FALSE(mask.HitTest(768, 7500));
    DestroyNow(&figure);
}

TEST_F(Figures, KeepNobodyWaiting)
{
    for (const int category : {VoiceCategory::LOADING, VoiceCategory::START})
        EXPECT_LT(load<AudioClip>(VoicePathUtil::GetVoicePath(VoicePathUtil::LOADING, ENRAI, category, 1)).Length(), 1);
}

}
}
