/*
 * Checks how members of a battle look when they are shaken, struck or healed. Three tests begin
 * with lineUp, which starts a battle and halts it in its opening; they then act on single helpers
 * by hand and read back positions, texts or the names of objects. Damage goes into the status data
 * first and is then played on the helper that shows it. The last test needs only the open stage:
 * it loads the cell of the map, fills it with a hurt sword and plays his recovery.
 */
#include "Engine/Core/Time.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/DamageShake.h"
#include "Scripts/Battle/Members/MemberStatus.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Widgets/Animation/AnimationSound.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"
#include "Tests/Journeys/Battle/BattleJourney.h"

namespace Morvek {

namespace {

// Members of a battle that stands still in its opening.
class BattleMemberJourney : public BattleJourney {
protected:
    void lineUp()
    {
        openStage();
        driver().BattleType = BattleBase::BattleTypeEnum::Other;
        // Any battle will do here, so seed 1 is taken without a search.
        play(LocalServer::Fight(matchup(1, {.difficulty = 30}), 1));
        waitForView("BattleStartCanvas");
        // With this canvas switched off the battle goes no further, so its own blows do not mix
        // with those that the tests play.
        stage.Find("BattleStartCanvas").SetActive(false);
    }

    static BattleSwordHelper& member(int inIndex)
    {
        return *driver().BattleEffectMemberContentClass->GetSwordHelper(inIndex);
    }
    // The position is local to the member, so 0 means at rest wherever he stands in the line.
    static float shakenX(int inIndex)
    {
        return member(inIndex).GetGameObject().FindDeep("Shaken")->GetTransform().LocalPosition().x;
    }
};

TEST_F(BattleMemberJourney, EachShakeCallsBackAtItsMomentAndComesToRest)
{
    using Callback = DamageShake::Callback;
    // callsAt is in seconds at speed 1, and xThen is the offset at the moment of the callback.
    struct Case {
        const char* name;
        std::function<void(DamageShake&, Callback)> play;
        double callsAt;
        float xThen; // of an enemy
    };
    const Case cases[] {
        {"large", [](DamageShake& shake, Callback call) { shake.PlayKiwameLarge(call); }, 0.433, 23.6f},
        {"spear", [](DamageShake& shake, Callback call) { shake.PlayKiwameSpear(true, call); }, 1.333, 143},
        {"halberd", [](DamageShake& shake, Callback call) { shake.PlayKiwameHalberd(true, false, call); }, 0.633,
         64.692f},
        {"long sword", [](DamageShake& shake, Callback call) { shake.PlayKiwameLongSword(2, true, call); }, 0.6, 4.7f},
        {"companion", [](DamageShake& shake, Callback call) { shake.PlayCompanionFinalSlashShake(1, true, call); },
         0.633, 142.5f},
        {"two swords", [](DamageShake& shake, Callback call) { shake.PlayTwoSword(true, 1, call); }, 0.233, 0},
        {"dodge", [](DamageShake& shake, Callback call) { shake.PlayEnsenAvoid(true, call); }, 2.04, 0},
    };
    lineUp();
    for (const float speed : {1.0f, 2.0f}) {
        for (const Case& one : cases) {
            SCOPED_TRACE(one.name);
            // Stays empty until the callback comes. If it never does, the -999 below makes the
            // comparison fail.
            std::optional<float> xThen;
            one.play(*member(6).DamageShake, [&] { xThen = shakenX(6); });
            driver().OtherBattleSpeed.Set(speed); // after it has begun
            const double begin = Time::Scaled();
            // Keeps the time of the last frame before the callback. That frame must not lie well
            // past the moment, and the frame of the callback not well before it. For the halberd
            // at speed 2 the moment is 0.633 / 2 = 0.3165, so the one must be below 0.3365 and the
            // other above 0.2815.
            double before = begin; // it comes with the first picture after its moment
            for (int frame = 0; !xThen && frame < 200; ++frame) {
                before = Time::Scaled();
                stage.Frame();
            }
            EXPECT_LT(before - begin, one.callsAt / speed + 0.02);
            EXPECT_GT(Time::Scaled() - begin, one.callsAt / speed - 0.035);
            EXPECT_NEAR(xThen.value_or(-999), one.xThen, 0.01);
            stage.Pass(1.5);
            EXPECT_NEAR(shakenX(6), 0, 0.01);
            // Each shake has to begin at speed 1, so that setting the speed is a change during the
            // shake.
            driver().OtherBattleSpeed.Set(1);
        }
    }
}

TEST_F(BattleMemberJourney, NumbersStackAndSpareUnitsThatHaveFallen)
{
    lineUp();
    Ref<GameObject> number;
    stage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(
        {Asset(AssetPathUtil::GetAssetbundleBattleEffectsBattlePath("Attack/NormalAttack/DamageNumContent",
                                                                    AssetPathUtil::TypeEnum::prefab),
               number)},
        {}));
    // The first entry belongs to the sword whom member(0) shows, so data and view fit together.
    const Shared<SwordStatusData> leader = driver().BattleTurnDataClass->SwordStatusDataInitEnsenDic.First().second;
    // Puts the hits into the leader's data, plays them and reads the numbers at once, before time
    // passes. The 1.5 seconds afterwards let them vanish, or the next call would list them again.
    const auto hit = [&](std::vector<RAttack::RDef::RDamage> inHits) {
        leader->SetupDefenseDamageData({}, {.damage = std::move(inHits), .critical = true}, BattleData::NONE);
        member(0).PlayDamage(*leader, *number, nullptr);
        std::vector<std::string> shown;
        for (const DamageNumContent* one : member(0).GetGameObject().GetComponentsInChildren<DamageNumContent>())
            shown.push_back(Format("{} at {:.0f}", one->damageNumText->GetText(),
                                   one->GetGameObject().Parent()->GetRectTransform().AnchoredPosition().y));
        stage.Pass(1.5);
        return shown;
    };
    // Read before the first hit, which takes exactly this many and so empties the unit.
    const int soldiers = leader->SoldierList[0]->Soldier;
    EXPECT_EQ(hit({{.soldier1 = soldiers}, {.sword = 3}, {.sword = 4}}),
              (std::vector<std::string> {"3 at -38", "4 at -13", Format("{} at -8", soldiers)}));
    // The unit fell in the call above, so the 5 meant for it shows no number and only the sword's
    // 2 is left. The two calls cannot change places.
    EXPECT_EQ(hit({{.sword = 2, .soldier1 = 5}}), std::vector<std::string> {"2 at -38"});
}

TEST_F(BattleMemberJourney, AHitSoundsAsHardAsItWasAndShowsWhoFalls)
{
    // A hit of percent of the full health leaves the sword in status; marks are the objects
    // expected to appear, in the order of the tree.
    struct Case {
        int percent, status;
        SwordTypeEnum struckBy;
        std::vector<std::string> marks;
    };
    const Case cases[] {
        {2, BattleData::NOTHING, SwordTypeEnum::Spear, {"Tap"}},
        {20, BattleData::NOTHING, SwordTypeEnum::Dagger, {"Wood"}},
        {20, BattleData::MINOR_INJURY, SwordTypeEnum::Sword, {"Skin"}},
        {50, BattleData::MEDIUM_INJURY, SwordTypeEnum::Halberd, {"Bell", "Drum"}},
        {5, BattleData::DEFEATED, SwordTypeEnum::Sword, {"Ink", "Skin", "Felled"}},
    };
    lineUp();
    Ref<GameObject> number, slash;
    const auto path = [](std::string_view name) {
        return AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(Format("Attack/{}", name),
                                                                    AssetPathUtil::TypeEnum::prefab);
    };
    loadAssets(
        {Asset(path("NormalAttack/DamageNumContent"), number), Asset(path("PlayerDamage/PlayerDamageEffect"), slash)});
    SwordStatusData& leader = *driver().BattleTurnDataClass->SwordStatusDataInitEnsenDic.First().second;
    for (const Case& one : cases) {
        leader.SetupDefenseDamageData(
            {}, {.damage = {{.sword = leader.HpMax * one.percent / 100}}, .status = one.status}, BattleData::NONE);
        // The setup gets an empty first argument, so the type of the striker is entered by hand,
        // after the setup and before the blow is played.
        leader.DefenderData.StruckBy = int(one.struckBy);
        member(0).PlayDamage(leader, *number, slash);
        stage.Frame(3);
        std::vector<std::string> marks;
        // Collects the ink and whatever carries an AnimationSound. The comparison below minds the
        // order, so a defeat must give Ink, Skin and Felled in just this sequence.
        member(0).BattleDamage->GetGameObject().VisitTree(
            [&](const GameObject& object) {
                if (object.Name() == "Ink" || object.GetComponent<AnimationSound>())
                    marks.push_back(object.Name());
            },
            false);
        EXPECT_EQ(marks, one.marks) << one.percent << " percent";
        // Lets the marks of this hit go before the next one is examined.
        stage.Pass(1);
    }
}

TEST_F(BattleMemberJourney, AMapsCellShowsAHurtSwordAndRefillsIt)
{
    openStage({.language = "en"});
    Ref<MemberStatus> view;
    // The cell and the managers put their assets into one list, and all of it must be loaded
    // before the cell is cloned and filled.
    std::vector<Asset> assets {CommonAssets::Template("UI/Quest/MemberStatus", view)};
    SwordInfoSprite::Current().SetAssetLoad(assets);
    SwordInfoSprite::Current().SetBattleEquipSword(assets);
    EquipIconManager::Instance()->SetAssetLoad(assets, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(assets, HorseIconSize::Level1);
    loadAssets(assets);

    SwordInfo sword(matchup(1, {.difficulty = 1}).player.fighters[1].member);
    // The last number is the unit's soldiers: 9 here, and 0 for the second unit, which is why only
    // the second is greyed out below.
    sword.setEquip(Make<EquipItemData>(REquip {sword.equipSerialIDs()[0], 21, 9}), 1);
    sword.setEquip(Make<EquipItemData>(REquip {sword.equipSerialIDs()[1], 21, 0}), 2);
    sword.setHorse(Make<EquipItemData>(REquip {sword.horseSerialID(), 10005, 0}));
    sword.setHp(50, 100);
    MemberStatus& cell = Clone(*view, &driver().PreBattleParent());
    cell.SetPartyMemberInfoEach(sword, 0);
    stage.Pass(0.2);
    see("Hurt");
    EXPECT_EQ(stage.Read("MemberStatus/HpText"), "50/100");
    EXPECT_FALSE(stage.CanSee("Soldier1/GrayOutGO"));
    EXPECT_TRUE(stage.CanSee("Soldier2/GrayOutGO")) << "all have fallen";

    // The goal of the recovery is a sword of its own, while the cell still shows the one with 50
    // of 100.
    const auto healed = Make<SwordInfo>(sword);
    healed->setHp(100, 100);
    healed->getEquip(healed->equipSerialIDs()[0])->setSoldier(11);
    CancellationSource skip;
    // Not awaited, so that the recovery can be looked at while it runs.
    const Task<> recovery = cell.PlayRecovery(healed, 0, Recovered::Both, skip.Token());
    stage.Pass(0.6);
    see("Recovering");
    EXPECT_FALSE(recovery.IsDone());
    EXPECT_FALSE(stage.CanSee("Soldier2/GrayOutGO"));
    // Cancelling means skipping to the end, not stopping halfway: 0.05 seconds later the full
    // health must be shown.
    skip.Cancel();
    stage.Pass(0.05);
    EXPECT_EQ(stage.Read("MemberStatus/HpText"), "100/100");
}

}

}
