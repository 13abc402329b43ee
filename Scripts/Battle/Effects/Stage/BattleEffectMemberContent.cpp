/*
 * Loads, builds and moves the views of both sides. SetAssetLoad requests the templates and icons,
 * Setup then creates the canvas and shows a view for each member, and the later calls find views
 * by party index in the canvas's SwordHelperList, where a place may be empty. m_nowState remembers
 * which line the members stand in, so that a phase moves them only when it opens a new one.
 * Derived classes change the player's template, the preparation of a view and the phases that
 * count as an entry.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipEnemyIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

namespace {

constexpr int ENSEN_ENTRY_FRAMES = 20;

bool hasSoldiers(const SwordStatusData& inMember)
{
    // Slots with an EquipId of 0 or less count as empty.
    return std::ranges::any_of(inMember.SoldierList, [](const auto& soldiers) { return soldiers->EquipId > 0; });
}

// Gathers the newcomers of each replenishment turn in one list, since their backgrounds are loaded
// before the battle starts. Entries that only empty a place are left out.
std::vector<RMember> reinforcementsOf(const BattleTurnData& inBattle)
{
    std::vector<RMember> all;
    for (const auto& [turnNum, turn] : inBattle.ReplenishmentTurnDic) {
        for (const auto& [order, member] : turn->ReplenishmentData.party) {
            if (TurnDataEnemyReplenishment::IsMember(member))
                all.push_back(member);
        }
    }
    return all;
}

}

void BattleEffectMemberContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("UI/Thumbnail/BattleMemberContentCanvas"), m_battleMemberPrefab);
    ioAssetList.emplace_back(playerMemberPath(), m_templates.player);
    ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::THUMBNAIL), m_templates.thumbnail);
    ioAssetList.emplace_back(prefabPath("UI/Thumbnail/BattleEquipIcon"), m_templates.equipIcon);
    // Sizes may repeat here; SetAssetLoadEnemyMemberContent requests each only once.
    std::vector<int> sizes;
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataDic) {
        if (member->IsEnemy)
            sizes.push_back(member->Size);
    }
    SetAssetLoadEnemyMemberContent(ioAssetList, sizes);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetSwordIconAreaAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetBattleEquipSword(ioAssetList);
    addFaceLoads(ioAssetList);
    addEquipmentIconLoads(ioAssetList);
}

void BattleEffectMemberContent::SetAssetLoadEnemyMemberContent(std::vector<Asset>& ioAssetList,
                                                               const std::vector<int>& inSizes)
{
    for (const int size : inSizes) {
        // The index operator adds an entry at once, before the prefab has arrived, and that entry
        // marks the size as requested. For sizes 1, 1, 3 the second 1 is found and skipped, so two
        // templates are loaded; a later call for reinforcements of size 3 adds nothing.
        if (!m_templates.enemyBySize.contains(size))
            ioAssetList.emplace_back(prefabPath(Format("UI/Thumbnail/EnemyMemberContentSize{}", size)),
                                     m_templates.enemyBySize[size]);
    }
}

void BattleEffectMemberContent::addFaceLoads(std::vector<Asset>& ioAssetList) const
{
    std::vector<int> pictureIds;
    // A set, because members often share size and rarity: three swords of size 2 and rarity 1 need
    // one background.
    std::set<std::pair<int, int>> backgrounds; // size and rarity
    // Only backgrounds are taken from the reinforcements; BattleEffectEnemyReplenishment asks for
    // their pictures itself.
    for (const RMember& member : reinforcementsOf(*m_battleTurnData))
        backgrounds.emplace(member.size, member.rarity);
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataDic) {
        pictureIds.push_back(member->PictureId());
        backgrounds.emplace(member->Size, member->Rarity);
    }
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, pictureIds, true);
    for (const auto& [size, rarity] : backgrounds)
        SwordIconDownloadManager::Instance()->AddFaceThumbnailBackgroundLoadAsset(ioAssetList, size, rarity);
}

void BattleEffectMemberContent::addEquipmentIconLoads(std::vector<Asset>& ioAssetList) const
{
    // Tests the members of both sides, so that an icon set is loaded only if somebody in this
    // battle needs it.
    const auto any = [this](const auto& inTest) {
        return std::ranges::any_of(m_battleTurnData->SwordStatusDataDic,
                                   [&](const auto& entry) { return inTest(*entry.second); });
    };
    if (any([](const SwordStatusData& member) { return !member.HasEnemyId() && hasSoldiers(member); }))
        EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    // Any replenishment turn is enough to load the enemy icons, without a look at what the
    // newcomers carry.
    if (any([](const SwordStatusData& member) { return member.HasEnemyId() && hasSoldiers(member); })
        || !m_battleTurnData->ReplenishmentTurnDic.IsEmpty())
        EquipEnemyIconManager::Instance()->SetAssetLoad(ioAssetList, EquipEnemyIconSize::Level0);
    if (any([](const SwordStatusData& member) { return EquipmentData::IsHorse(member.HorseId); }))
        HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
    if (any([](const SwordStatusData& member) { return member.ArtifactId1 > 0; }))
        ArtifactIconManager::Instance()->SetAssetLoad(ioAssetList, SizeCategory::S);
}

// Needs the prefabs from SetAssetLoad. The player's and the enemies' views must both exist before
// members are filled in, as initParty looks them up by party index.
void BattleEffectMemberContent::Setup()
{
    MemberContentClass =
        battle().InstantiatePrefabToBattlePanel(*m_battleMemberPrefab).GetComponent<BattleMemberContentCanvas>();
    SwordStatusList enemies;
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataDic) {
        if (member->IsEnemy)
            enemies.push_back(member);
    }
    MemberContentClass->InitializePlayerBattleMemberContent(m_templates);
    MemberContentClass->InitializeEnemyBattleMemberContent(m_templates, enemies);
    // Hides each view first; showMember turns on those that have a member, so places without one
    // stay hidden.
    for (const Ref<BattleSwordHelper>& view : MemberContentClass->SwordHelperList) {
        if (view)
            view->GetGameObject().SetActive(false);
    }
    for (const auto& [serialId, member] : m_battleTurnData->SwordStatusDataDic)
        initParty(*member);
}

void BattleEffectMemberContent::initParty(SwordStatusData& ioMember)
{
    BattleSwordHelper* const view = showMember(ioMember);
    // No view stands at this place, so there is nothing to put icons on.
    if (!view)
        return;
    if (ioMember.HorseId > 0)
        view->SetHorseIcon(HorseIconManager::Instance()->GetIconSprite(ioMember.HorseId, HorseIconSize::Level1));
    if (ioMember.ArtifactId1 > 0)
        view->SetArtifactIcon(1, ArtifactIconManager::Instance()->GetIconSprite(ioMember.ArtifactId1, SizeCategory::S));
    // The side is tested along with the serial id, so an enemy with an equal id is not marked as
    // secretary.
    view->IconView->SetSecretary(!ioMember.IsEnemy && ioMember.SerialId == PlayerData::Current().secretary_serial_id);
    view->ShowAmuletIcon(ioMember.ItemId);
}

// Fills and shows the view at the member's place, and returns null if there is none. Setup reaches
// it through initParty, SetRepleshmentEnemy directly, so what belongs to both the first line-up
// and the newcomers goes here.
BattleSwordHelper* BattleEffectMemberContent::showMember(SwordStatusData& ioMember)
{
    BattleSwordHelper* const view = GetSwordHelper(ioMember.PartyIndex()).Get();
    if (!view)
        return nullptr;
    // Before the view is activated, so a derived class can set alpha and position without the old
    // ones being seen.
    initPartyExtraData(*view);
    view->GetGameObject().SetActive(true);
    const bool isHurt = ioMember.InitHPStatus() > BattleData::NOTHING;
    if (!ioMember.IsEnemy) {
        ioMember.SetSerious(false);
        // Whoever enters already hurt starts with the flag set, as if that voice had been played.
        view->hasPlayedMinorInjuredVoice = isHurt;
    }
    SwordInfoSprite::Current().SetNewSwordInfo(int(PartyStatusType::InQuest), *view, ioMember, &ioMember.SoldierList,
                                               nullptr, isHurt, true);
    if (ioMember.IsEnemy)
        MemberFilling::UpdateSwordThumbBackground(*view, ioMember);
    return view;
}

void BattleEffectMemberContent::DestroyMemberContent()
{
    m_battleMemberPrefab = m_templates.player = nullptr;
    // The canvas exists only once Setup has run; before that, dropping the prefabs is enough.
    if (MemberContentClass)
        Destroy(&MemberContentClass->GetGameObject());
}

void BattleEffectMemberContent::PlayCharacterForward(const SwordStatusData& inMember) const
{
    // The member must have a view: unlike the moves of whole sides below, this call does not check
    // for an empty place.
    GetSwordHelper(inMember.PartyIndex())->PlayForward(inMember);
}

void BattleEffectMemberContent::PlayCharacterForwardDontGoBack(const SwordStatusData& inMember) const
{
    GetSwordHelper(inMember.PartyIndex())->PlayForwardDontGoBack(inMember);
}

void BattleEffectMemberContent::PlayAllCharacterBackward(const TurnPositionData& inPositions,
                                                         float inPlayerSeconds) const
{
    for (const bool isEnemy : {false, true}) {
        for (const auto& [order, position] : isEnemy ? inPositions.EnemyPosDic : inPositions.PlayerPosDic) {
            // Only the player's side follows inPlayerSeconds: with 0.5 the player's members take
            // 0.5 seconds and the enemies still 0.3. Empty places are passed over.
            if (const Ref<BattleSwordHelper> view = GetSwordHelper(SwordStatusData::PartyIndexOf(order, isEnemy)))
                view->PlayCharaMove(isEnemy, position, isEnemy ? BACKWARD_SECONDS : inPlayerSeconds);
        }
    }
}

void BattleEffectMemberContent::PlayCharacterDeathMove(const SwordStatusList& inPlayerStatusList,
                                                       const SwordStatusList& inEnemyStatusList) const
{
    for (const Shared<SwordStatusData>& member : inPlayerStatusList)
        moveOutIfDefeated(*member);
    for (const Shared<SwordStatusData>& member : inEnemyStatusList)
        moveOutIfDefeated(*member);
}

void BattleEffectMemberContent::moveOutIfDefeated(const SwordStatusData& inMember) const
{
    const Ref<BattleSwordHelper> view = GetSwordHelper(inMember.PartyIndex());
    // Does nothing for a member still standing or without a view, so callers can pass whole lists.
    if (view && inMember.DefenderData.IsOut())
        view->PlayCharaMove(inMember.IsEnemy, BattleData::THUMBNAIL_POS_DEATH, BACKWARD_SECONDS);
}

void BattleEffectMemberContent::SetBattleStartCharacterMove(BattleData::TurnEffectFlag inPhase,
                                                            const SwordStatusDic& inInitSwordStatusDic)
{
    const BattleState state = getBattleState(inPhase);
    // Leaves m_nowState as it was, so a later phase can still make the entry. In
    // BattleEffectMemberContentRentaisen, StartEnsen is refused by isEntered and the state stays
    // None; StartHakujinsen then finds nobody entered and gives Hakujinsen, not EnsenToHakujinsen.
    if (state == BattleState::None || !isEntered(inPhase))
        return;
    for (const auto& [serialId, member] : inInitSwordStatusDic) {
        const Ref<BattleSwordHelper> view = GetSwordHelper(member->PartyIndex());
        if (!view || !view->GetGameObject().IsActiveSelf())
            continue;
        // Checked before the line is chosen, so that a defeated member goes out instead of taking
        // a place in it.
        if (member->DefenderData.IsOut())
            moveOutIfDefeated(*member);
        else if (state == BattleState::Ensen)
            view->PlayCharaMoveEnsen(member->IsEnemy, ENSEN_ENTRY_FRAMES);
        else if (state == BattleState::EnsenToHakujinsen)
            view->PlayCharaMoveEnsenToHakujinsen(member->IsEnemy);
        else
            view->PlayCharaMoveHakujinsen(member->IsEnemy);
    }
    // Set after the loop, once for both sides; getBattleState bases its next answer on it.
    m_nowState = state;
}

// None: they stay where they are.
BattleEffectMemberContent::BattleState
BattleEffectMemberContent::getBattleState(BattleData::TurnEffectFlag inPhase) const
{
    // The lines only go forward. From None both lines can be entered, from Ensen only the next
    // one, and after that each phase gives None until AdvResetBattleState.
    const bool hasEntered = m_nowState != BattleState::None;
    if (hasEntered && m_nowState != BattleState::Ensen)
        return BattleState::None;
    switch (inPhase) {
    case BattleData::StartPreEmptiveAttack:
    case BattleData::StartEnsen:
    case BattleData::TsurugiBonusExp:
        return hasEntered ? BattleState::None : BattleState::Ensen;
    case BattleData::StartWaterBattle:
        // Gives Hakujinsen even when they stand in Ensen, whereas StartHakujinsen would then give
        // EnsenToHakujinsen.
        return BattleState::Hakujinsen;
    case BattleData::StartHakujinsen:
        return hasEntered ? BattleState::EnsenToHakujinsen : BattleState::Hakujinsen;
    default:
        return BattleState::None;
    }
}

void BattleEffectMemberContent::SetRepleshmentEnemy(const EnemyPartyDic& inRemainEnemyDic,
                                                    const EnemyPartyDic& inReplenishmentEnemyDic, bool inIsFirstTurn)
{
    // Creates the views that showMember looks up below, so it has to come first.
    MemberContentClass->SetRepleshmentEnemyBattleMemberContent(m_templates, inRemainEnemyDic, inReplenishmentEnemyDic,
                                                               inIsFirstTurn);
    for (const auto& [order, newcomer] : inReplenishmentEnemyDic) {
        // Calls showMember, not initParty, so newcomers get no horse, artifact, secretary or
        // amulet mark.
        if (TurnDataEnemyReplenishment::IsMember(newcomer))
            showMember(*Make<SwordStatusData>(newcomer, true));
    }
}

// The phases before StartHakujinsen bring nobody into line here, so a view has to be opaque and at
// line position 0 as soon as it is shown.
void BattleEffectMemberContentRentaisen::initPartyExtraData(BattleSwordHelper& ioView)
{
    ioView.SwordCG->SetAlpha(1);
    ioView.SetLineX(0);
}

}
