/*
 * Lays sword cells, cards and status panels on a sheet and checks by sprite names and texts what
 * they show for swords in different states, and what their locks and speech bubbles do when
 * tapped. A test begins a journey, loads what the settings ask for and only then builds cells.
 * Faces arrive later than the rest, so tests wait for them where a face matters. Cells are given
 * the store's own sword objects, so a change made by a request or by a test can be read from
 * either side.
 */
#include "Engine/Graphics/Material.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/SwordCells/BattleEquipSlot.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/SwordInitArguments.h"
#include "Scripts/Common/SwordCells/SwordPartyStatusViewController.h"
#include "Scripts/Common/SwordCells/SwordStatusInfoFrameContent.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"
#include "Scripts/Common/SwordSprites/CardSetupHelper.h"
#include "Scripts/Common/SwordSprites/SwordColorModifier.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/Player/SwordRecords/PresetBaseData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Icons/EquipEnemyIconManager.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"
#include "Tests/Journeys/Swords/SwordJourney.h"

using namespace Morvek;

namespace {

using Status = SwordData::SwordStatusEnum;

// Forms that the veteran has.
constexpr int LEADER = 86, IN_HIGH_SPIRITS = 22, SCRATCHED = 51, WOUNDED = 27, BADLY_WOUNDED = 39;
constexpr int ON_EXPEDITION = 59, IN_REPAIR = 63, IN_TRAINING = 103;
// The order counts: tests compare the marks by position, so index 2 is SCRATCHED, 3 is WOUNDED and
// 6 is IN_REPAIR. Moving an entry means changing the expected lists and indexes too.
constexpr std::array ALL_STATES {LEADER,        IN_HIGH_SPIRITS, SCRATCHED, WOUNDED,
                                 BADLY_WOUNDED, ON_EXPEDITION,   IN_REPAIR, IN_TRAINING};

// Needs begin before anything else, because loading and looking up swords both use the store.
class SwordCellJourney : public SwordJourney {
protected:
    // The settings only collect what is to be loaded; loadAssets then fetches it and fills their
    // references. Cells built before that would lack sprites and the bubble's prefab.
    void loadCells()
    {
        std::vector<Asset> assets;
        settings.SetAssetLoad(assets);
        settings.AddIconLoads(assets, store());
        loadAssets(assets);
    }
    SwordHelper& addCell(int inRow, float inWidth = 1050)
    {
        // Rows are 78 apart and cells 76 high, which leaves a gap of 2; row 7 starts at 8 + 7 * 78
        // = 554. The name carries the row, so that a tap can say "Cell7/SpeechBubbleButton" when
        // several cells have the same button.
        GameObject& cell =
            lay(loadView("Scrollview/SwordCell"), Format("Cell{}", inRow), {40, 8.f + float(inRow) * 78});
        cell.GetRectTransform().SetSize({inWidth, 76});
        return *cell.GetComponent<SwordHelper>();
    }
    // As a list would.
    SwordHelper& addSword(int inRow, const Shared<SwordBaseData>& inSword)
    {
        SwordHelper& cell = addCell(inRow);
        // Build comes first, since it sets up the parts that the following calls fill.
        cell.Build(settings);
        cell.ShowSelectedSword(*inSword, &store());
        cell.ShowPartyLabel(inSword.Get());
        cell.ShowSecretaryMark(inSword.Get());
        cell.IconView->SetCanShowLock(*inSword);
        // The lambda holds its own Shared of the sword. It keeps the sword alive for the button,
        // and it goes on returning this one even if the cell is later told to show another.
        cell.IconView->SetLockButton(settings.LockAction, [=] { return inSword; });
        if (settings.SpeechBubblePrefabComponent)
            cell.IconView->SetSpeechBubble(*settings.SpeechBubblePrefabComponent, nullptr, store(),
                                           [=] { return inSword; });
        return cell;
    }
    // The name of what an image below that object shows; empty when it shows nothing.
    static std::string shown(const Component& inOwner, std::string_view inImage)
    {
        // A hidden or disabled image counts as showing nothing, even if it still holds a sprite.
        // The name must exist below the owner, as the result of the search is used unchecked.
        const Image& image = *inOwner.GetGameObject().FindDeep(inImage)->GetComponent<Image>();
        return image.IsActiveAndEnabled() && image.GetSprite() ? image.GetSprite()->Name() : "";
    }

    ScrollviewSwordSettings settings {.IsIconAvailable = true,
                                      .IsIconLockAvailable = true,
                                      .IsIconPartyIdAvailable = true,
                                      .IsIconMeterAvailable = true,
                                      .IsStatusSwordAvailable = true,
                                      .IsStatusEquipmentAvailable = true,
                                      .IsSpeechBubbleAvailable = true};
};

// Runs its tests once for each language and puts the language in the test's name. The expected
// sprite names are the same in all three.
class SwordCellsIn : public SwordCellJourney, public testing::WithParamInterface<const char*> { };
INSTANTIATE_TEST_SUITE_P(Every, SwordCellsIn, testing::Values("ja", "en", "zhtw"),
                         [](const auto& one) { return one.param; });

}

TEST_P(SwordCellsIn, ShowEveryState)
{
    begin({.language = GetParam()});
    loadCells();
    std::vector<Ref<SwordHelper>> cells;
    std::vector<std::string> marks;
    for (const int form : ALL_STATES) {
        // The size is read before the push, so the sword's index is also its row.
        cells.push_back(&addSword(int(cells.size()), sword(form)));
        // The size now includes the new cell, so the fourth and eighth, rows 3 and 7, show the
        // sword and the others their equipment.
        cells.back()->ShowStatus(cells.size() % 4 == 0 ? StatusEnum::SingleSword : StatusEnum::SingleEquipment, true);
        marks.push_back(shown(*cells.back(), "DamageStateImage"));
    }
    // The marks were read right after building, without waiting for faces. The first two swords
    // have none, and those away, in repair or in training show that instead of an injury.
    EXPECT_EQ(marks,
              (std::vector<std::string> {"", "", "FaceIconMinorInjury", "FaceIconSlander", "FaceIconSeriousIllness",
                                         "FaceIconExpedition", "FaceIconCare", "FaceIconTraining"}));
    waitForFaces();
    // A scratch gives a mark but leaves the normal face; only the wound in row 3 changes it.
    EXPECT_EQ(shown(*cells[2], "CharaFaceImage"), "Normal");
    EXPECT_EQ(shown(*cells[3], "CharaFaceImage"), "Injury");
    EXPECT_EQ(shown(*cells[3], "FatigueIconImage"), "WearyOrange");
    EXPECT_EQ(shown(*cells[0], "RankUpImage") + shown(*cells[0], "SymbolImage"), "TokuKiwame");
    EXPECT_TRUE(cells[7]->ThumbnailClass->GrayOut()->IsActive());
    EXPECT_FALSE(cells[6]->ThumbnailClass->GrayOut()->IsActive());
    stage.Pass(1);
    see("Cells");

    stage.Tap("Cell3/SpeechBubbleButton");
    see("Bubble");
}

TEST_F(SwordCellJourney, ALockGoesRoundAndAFavouriteAsksFirst)
{
    begin();
    loadCells();
    const Shared<SwordBaseData> plain = sword(SCRATCHED);
    SwordHelper& cell = addSword(0, plain);
    // A tap on the lock can send a request that closes the screen for a while, so each tap waits
    // until the screen is open again before anything is checked.
    const auto tapLock = [&] {
        stage.Tap("LockGO");
        ASSERT_TRUE(stage.Until(isOpen));
    };
    const auto answer = [&](const char* button) {
        press(button);
        waitUntilGone(button);
    };
    tapLock();
    EXPECT_EQ(shown(cell, "LockLockedGO"), "Locked");
    tapLock();
    // The third tap on a favourite sends nothing yet but asks. After No the sword is still a
    // favourite and the server has counted only the two requests of the first two taps.
    tapLock();
    answer("NoButton");
    EXPECT_EQ(shown(cell, "LockLockedAndFavoriteGO"), "Favorite");
    EXPECT_EQ(server().CountOf("/sword/protect"), 2);
    tapLock();
    answer("YesButton");
    ASSERT_TRUE(stage.Until([&] { return plain->Protect == 0; }));
    EXPECT_EQ(shown(cell, "LockUnlockedGO"), "Unlocked");
    expectSameAsServer();

    server().FailNext("/sword/protect");
    // Tapped directly, since an error is expected to come up here. The failed request must leave
    // Protect at 0.
    stage.Tap("LockGO");
    waitToSee("ErrorViewer");
    EXPECT_EQ(plain->Protect, 0);
    // The cell goes while its failed request is still being reported. Opening the screen again
    // must not depend on the cell.
    DestroyNow(&cell.GetGameObject());
    EXPECT_TRUE(stage.Until(isOpen)) << "the wall goes with the request";
    stage.TakeReports();
}

TEST_F(SwordCellJourney, TheBubbleCountsDownAndStaysOnTheScreen)
{
    begin({.language = "en"});
    loadCells();
    addSword(0, sword(ON_EXPEDITION));
    // Row 7 lies low enough that a bubble placed beside it has to be moved up to fit.
    addSword(7, sword(WOUNDED));

    stage.Tap("Cell0/SpeechBubbleButton");
    for (const char* button : {"LevelButton", "FalroButton", "RepairButton", "FatigueButton"})
        EXPECT_FALSE(canPress(button)) << button;
    stage.Find("BackgroundButton").GetComponent<MorvekButton>()->Click();
    stage.Frame(2);

    stage.Tap("Cell7/SpeechBubbleButton");
    EXPECT_TRUE(canPress("RepairButton") && canPress("FatigueButton"));
    EXPECT_EQ(stage.Read("FatigueText"), "15/100");
    EXPECT_TRUE(stage.Read("FatigueTimeText").starts_with("00:33:"));
    const RectTransform& body = stage.Find("SpeechBubbleRT").GetRectTransform();
    // The position counts down from the top as a negative y, so the sum is the bubble's lower
    // edge, which must end 10 above the canvas's. With a canvas of 1080 and a bubble of 400, y
    // would be -670: 400 + 670 = 1070.
    EXPECT_FLOAT_EQ(body.Size().y - body.AnchoredPosition().y, MorvekSceneManager::Instance()->CanvasSize().y - 10);
    see("Low");
    // Fatigue rises by one a minute here: 15 + 34 = 49. The countdown stood at a little under 34
    // minutes, so it is over by then and its text is empty, which is why the two texts joined read
    // just "49/100". The frame after this lets the bubble write them anew.
    passTime(std::chrono::minutes(34));
    stage.Frame();
    EXPECT_EQ(stage.Read("FatigueText") + stage.Read("FatigueTimeText"), "49/100");

    stage.Tap("LevelButton");
    EXPECT_FALSE(stage.CanSee("SpeechBubbleRT"));
    EXPECT_TRUE(stage.Until([] { return PopupManager::Instance()->ExistsOpenedPopup(); }));
}

TEST_F(SwordCellJourney, TheBubbleLeadsToRepairAndUnion)
{
    begin();
    for (const auto& [button, scene] :
         {std::pair {"RepairButton", MorvekScene::Repair}, {"FalroButton", MorvekScene::Enhance}}) {
        // The first round ends in another scene, so the second starts with an empty sheet and
        // loads its assets again.
        clearSheet();
        loadCells();
        addSword(0, sword(WOUNDED));
        stage.Tap("Cell0/SpeechBubbleButton");
        stage.Tap(button);
        ASSERT_TRUE(stage.Until([&] { return isAt(scene) && isOpen(); }));
        EXPECT_FALSE(stage.CanSee("SpeechBubbleRT"));
        // The sheet is still there after the change of scene; it is hidden to keep the cells out
        // of the picture.
        stage.Find("Sheet").SetActive(false);
        see(button);
    }
}

TEST_F(SwordCellJourney, AFaceThatComesLateIsNotShownForAnotherSword)
{
    begin();
    loadCells();
    const SwordPoolingManager& pool = *SwordPoolingManager::Instance();
    SwordHelper& cell = addSword(0, sword(LEADER));
    const Image& face = *stage.Find("CharaFaceImage").GetComponent<Image>();
    // The test means something only if this face has not been loaded yet; otherwise nothing could
    // come late.
    ASSERT_FALSE(pool.DoesSwordThumbnailExist(IN_REPAIR));

    cell.ShowSelectedSword(*sword(IN_REPAIR), &store());
    EXPECT_EQ(stage.Read("SwordNameText"), sword(IN_REPAIR)->Name) << "only the face waits";
    // The image is emptied at once, so the leader's face is not seen beside the other sword's
    // name.
    EXPECT_EQ(shown(cell, "CharaFaceImage"), "");
    cell.ShowSelectedSword(*sword(LEADER), &store());
    // The cell shows the leader again before the other face has come. Once that is in the pool,
    // one more frame gives the cell the chance to take it by mistake.
    ASSERT_TRUE(stage.Until([&] { return pool.DoesSwordThumbnailExist(IN_REPAIR); }));
    stage.Frame();
    EXPECT_EQ(face.GetSprite(), pool.GetSwordThumbnail(LEADER, false, false, false));

    cell.GetGameObject().SetActive(false);
    cell.ShowSelectedSword(*sword(IN_TRAINING), &store());
    stage.Pass(0.5);
    EXPECT_FALSE(pool.DoesSwordThumbnailExist(IN_TRAINING)) << "what can't be seen loads nothing";
    // Becoming visible must start the load that was held back.
    cell.GetGameObject().SetActive(true);
    waitForFaces();

    // Unloading the bundle takes the sprite away from the image that shows it. The cell has to
    // notice and fetch the face again without being told.
    AssetBundleManager::Instance()->BundleListUnload(std::array {SwordData::GetIconAtlasPath(IN_TRAINING)});
    ASSERT_FALSE(face.GetSprite());
    waitForFaces();
}

TEST_F(SwordCellJourney, AMemberAsTheServerWritesIt)
{
    begin();
    loadCells();
    ThumContentController& face = *addSword(0, sword(LEADER)).ThumbnailClass;
    // The status comes as raw JSON text, so that "null" can be passed as well as a quoted number.
    const auto member = [](int hp, const char* status) {
        return JsonValue::Parse(
            Format(R"({{"sword_id":86,"hp":{},"hp_max":100,"status":{},"fatigue":5}})", hp, status));
    };
    // Mark, face, fatigue icon and gray-out, parted by blanks. An image that shows nothing leaves
    // its blank behind, hence the leading space or the double one in some expectations.
    const auto look = [&] {
        return Format("{} {} {} {}", shown(face, "DamageStateImage"), shown(face, "CharaFaceImage"),
                      shown(face, "FatigueIconImage"), face.GrayOut()->IsActive());
    };
    // The same member looks different depending on the options: status "6" alone gives the unknown
    // mark and gray, while in a quest the injury mark shows and the gray goes.
    face.SetSwordInfo(2, member(50, "6"), {});
    EXPECT_EQ(look(), "FaceIconUnknown Injury WearyRed true");
    face.SetSwordInfo(2, member(50, "6"), {.isInQuest = true});
    EXPECT_EQ(look(), "FaceIconSlander Injury WearyRed false");
    // SetSword returns a task, so the look may be read only when it is done. In battle the
    // expedition mark and the battle face are shown.
    stage.Await(face.SetSword(2, member(90, "6"), {.isBattle = true}, {}));
    EXPECT_EQ(look(), "FaceIconExpedition Battle WearyRed false");
    face.SetSwordInfo(1, member(0, "0"), {.isBreak = true});
    EXPECT_EQ(look(), "FaceIconDestruction Serious  false");
    face.SetSwordInfo(3, member(50, "null"), {});
    EXPECT_EQ(look(), " Normal WearyRed false");
}

TEST_F(SwordCellJourney, SoldiersFallAndRecover)
{
    begin();
    // Replaces the fixture's settings as a whole, so locks and bubbles are off. It has to come
    // before loadCells, which loads by these flags.
    settings = {.IsIconAvailable = true,
                .IsIconMeterAvailable = true,
                .IsResultIconVariant = true,
                .IsBattleEquipAvailable = true};
    loadCells();
    std::vector<Asset> assets;
    SwordInfoSprite& sprites = SwordInfoSprite::Current();
    sprites.SetStatusEquip(assets);
    EquipEnemyIconManager::Instance()->SetAssetLoad(assets, EquipEnemyIconSize::Level0);
    loadAssets(assets);
    const auto add = [&](int row) -> SwordHelper& {
        SwordHelper& cell = addCell(row, 790);
        cell.Build(settings);
        return cell;
    };
    const auto slots = [](const SwordHelper& cell) {
        return cell.GetGameObject().GetComponentsInChildren<BattleEquipSlot>();
    };

    SwordHelper& plain = add(0);
    plain.ShowSelectedSword(*sword(LEADER), nullptr);
    plain.IconView->SetAmulet(sword(LEADER).Get());
    sprites.SetBattleEquip(plain, *sword(LEADER), &store().EquipList, false);

    FightingSwordData fighter;
    fighter.UpdateData(*sword(IN_HIGH_SPIRITS));
    fighter.InitHP = fighter.HpMax + 10;
    fighter.IsLeader = true;
    // The list holds one soldier, tied to the first slot by its serial id, and its last value is
    // 0. That slot therefore shows a fallen soldier in grayscale and the second slot is empty.
    const EquipBaseList soldiers {Make<EquipBaseData>(fighter.EquipSerialIdOne, 27, 0)};
    SwordHelper& fighting = add(1);
    sprites.SetNewSwordInfo(1, fighting, fighter, &soldiers, nullptr, true, true);
    EXPECT_EQ(stage.Read("Cell1/SwordHpText"), "Guest");
    EXPECT_EQ(slots(fighting)[0]->SoldierImage->GetMaterial(), sprites.GrayscaleMaterial);
    EXPECT_FALSE(fighting.BattleEquipView->IsEquipDamageNotEmpty(0));
    EXPECT_TRUE(slots(fighting)[1]->SoldierEmptyGO->IsActive() && slots(fighting)[3]->GrayOutGO->IsActive());

    SwordBaseData enemy;
    enemy.SetForRaid(100008);
    enemy.AdvRaidChangeSword(100008);
    enemy.Level = enemy.FalroLevel = 1;
    enemy.Hp = enemy.HpMax = 60;
    enemy.EquipSerialIdOne = 1;
    SwordHelper& foe = add(2);
    foe.ShowSelectedSword(enemy, nullptr);
    const EquipBaseList shadows {Make<EquipBaseData>(1, 1012, 4)};
    sprites.SetBattleEquip(foe, enemy, &shadows, true);

    // A copy, so that marking it as an enemy and burnt out does not alter the leader in the store.
    SwordBaseData opponent(*sword(LEADER));
    opponent.IsEnemy = true;
    opponent.BurnoutStatus = SwordData::BURNOUT_STATUS_BURNOUT;
    opponent.BurnoutRecoveryAt = "2026-12-10 15:00:00";
    SwordHelper& supplied = add(3);
    supplied.ShowSelectedSword(opponent, nullptr);
    // Drawing twice shows that mirroring is set and not toggled: a flip on each draw would be
    // undone by the second.
    for (int redraw = 0; redraw < 2; ++redraw) {
        sprites.SetSupplyEquip(supplied, opponent, &store().EquipList);
        EXPECT_TRUE(slots(supplied)[0]->IsMirrored());
    }

    SwordHelper& preset = add(4);
    preset.ShowSelectedSword(*sword(SCRATCHED), nullptr);
    preset.ThumbnailClass->SetGrayscaleMaterial(true);
    preset.BattleEquipView->ClearEquipUI();
    const PresetBaseData saved(JsonValue::Parse(R"({"party":[{"equip_id1":5,"horse_id":0}]})"));
    sprites.SetPresetBattleEquip(preset, saved.EquipDataArray[0]);
    // Clearing must also work on a cell that has never shown a sword.
    sprites.ClearUi(add(5));

    auto& totals =
        *lay(loadView("Scrollview/PartyTotals"), "Totals", {860, 12}).GetComponent<SwordPartyStatusViewController>();
    totals.SetPartyStatus(store().GetSwordsInPartyByPartyId(FIRST_PARTY, false), store().EquipList,
                          store().ArtifactList());
    lay(loadView("Scrollview/SwordStatusBadge"), "Badge", {860, 290})
        .GetComponent<SwordStatusInfoFrameContent>()
        ->SetSwordStatus(true, Status::Conquest);
    waitForFaces();

    // The token is given only to the soldier's number and effect. The sword's own gauge and the
    // glow run to their end.
    CancellationSource skip;
    const Task<> life = plain.IconView->PlayHpGaugeRecoverAnimation(10, 40, 40, true, {});
    const Task<> number = plain.BattleEquipView->PlayHpGaugeRecoverAnimation(0, 0, 1000, 1000, skip.Token());
    const Task<> effect = plain.BattleEquipView->PlayRecoverAnimation(0, skip.Token());
    const Task<> glow = plain.ThumbnailClass->PlayRecoverAnimation({});
    stage.Pass(0.3);
    EXPECT_EQ(stage.Read("Cell0/SwordHpText"), "10/40") << "the soldiers come first";
    see("Soldiers");
    // Both tasks end as cancelled, but the number must jump to its final 1000 and not stop where
    // the animation was.
    skip.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(number)) && stage.Await(EndsCancelled(effect)));
    EXPECT_EQ(stage.Read("Cell0/EquipSoldier1/HpText"), "1000");
    stage.Await(WhenAll({life, glow}));
    EXPECT_EQ(stage.Read("Cell0/SwordHpText"), "40/40");
    EXPECT_FALSE(stage.CanSee("RecoverEffectAnimator"));
}

TEST_F(SwordCellJourney, CardsShowOneStateAndGoWithTheScene)
{
    begin();
    loadCells();
    std::vector<Asset> assets;
    SwordInfoSprite::Current().SetAssetLoad(assets);
    CardInfoSprite& sprites = CardInfoSprite::Current();
    sprites.SetAssetLoad(assets);
    SwordIconDownloadManager::Instance()->AddFaceThumbnailBackgroundLoadAsset(assets, 3, 6);
    loadAssets(assets);
    EXPECT_TRUE(SwordInfoSprite::Current().SwordThumbBackgroundSpriteDic().at("3_6"));
    // Set on the store's own data before the cards are made, because InitializeCard reads the
    // state once for each card below.
    PlayerData::Current().secretary_serial_id = sword(LEADER)->SerialId;
    sword(IN_REPAIR)->PartyStatus = 3;

    std::vector<std::string> marks;
    for (const int form : ALL_STATES) {
        const SwordBaseData& owned = *sword(form);
        Ref<Sprite> picture, name;
        loadAssets({Asset(SwordData::GetCardPath(form, owned.IsInjured() ? "Injury" : "Normal"), picture),
                    Asset(SwordData::GetCardNamePath(owned.BaseId), name)});
        // Four cards to a row; the size is still this card's index. Index 5 falls in column 1 of
        // row 1: x = 90 + 245 = 335, y = 8 + 316 = 324.
        const Vec2 place {90.f + float(marks.size() % 4) * 245, 8.f + float(marks.size() / 4) * 316};
        auto& card = *lay(loadView("Card/SwordCard"), "Card", place, 0.55f).GetComponent<CardSetupHelper>();
        card.InitializeCard(owned, sprites, picture, name);
        // The three names are joined, so a symbol too many shows up as surely as a missing one: a
        // wounded card gives "SymbolChushoSymbolToku", the leader's only "SymbolKiwami".
        marks.push_back(shown(card, "InjuryImage") + shown(card, "TokuSymbolImage")
                        + shown(card, "UltimateSymbolImage"));
    }
    EXPECT_EQ(marks[0], "SymbolKiwami") << "not upgraded as well";
    EXPECT_EQ(marks[3], "SymbolChushoSymbolToku");
    EXPECT_EQ(marks[6], "SymbolShuhukuSymbolToku");
    stage.Pass(1.5);
    see("Cards");
    auto& tint = stage.Find("SwordImage").AddComponent<SwordColorModifier>();
    tint.SetModulateColor(Color::BLACK);
    EXPECT_EQ(tint.GetComponent<Image>()->GetMaterial()->GetColor("_ModulateColor"), Color::BLACK);

    goTo(MorvekScene::Home);
    goTo(MorvekScene::Home);
    // The change of scene empties the cards' sprites, while those of SwordInfoSprite are kept. The
    // reference is still valid; only its list has lost the sprite.
    EXPECT_FALSE(sprites.SwordBgList.at(0));
    const SwordInfoSprite& kept = SwordInfoSprite::Current();
    EXPECT_TRUE(kept.DamageList.at(9) && kept.CharaBackList.at(5) && kept.StatusEquipSettings
                && kept.GrayscaleMaterial);
    loadCells();
    EXPECT_TRUE(kept.GetDamageStateHpGaugeImage(3)) << "an icon area leaves the bars of member panels alone";
}
