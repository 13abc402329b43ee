/*
 * Shows the panel between battles: both line-ups, the menu, the bonus gauge and the step and point
 * display. Initialize loads the templates and fills the line-ups; after that the map calls ShowUI
 * and HideUI, and the buttons answer through two subjects, one for continue and one for home.
 * m_selectedPartyId is the party picked in the menu and m_startingPartyNo the one on show when
 * ShowUI last ran; where they differ, continuing first plays a change of party. An InputLock
 * covers the steps that show or hide the panel.
 */
#include "Scripts/Events/Rentaisen/Map/RentaisenMapUi.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"
#include "Scripts/Events/Rentaisen/Map/StepAndPoint.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Icons/EquipEnemyIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"
#include "Scripts/Widgets/MorvekText.h"
#include "Scripts/Widgets/StatusCells/DestroySwordIcon.h"

namespace Morvek {

VIEW(RentaisenMapUi, m_mainButtonContentGO, m_partyChangeButtonContentGO, m_recoverButton, m_homeButton,
     m_continueButton, m_partyChangeButton, m_returnButton, m_partyChangeButtonList, m_mainTopContentRT,
     m_guageParentGO, m_stepAndPointParentGO, m_menuContentGO, m_menuVisibleAnimator, m_menuTabButton, m_menuTabArrowRT,
     m_healNumText, m_ressurectionNumText, m_playerContentGO, m_partyLeaderSeriousInjuryTextGO, m_party, m_previewParty,
     m_enemyParty, m_destroySwordIcon)

namespace {

// The fade is half as long as the move, so members are fully visible, or gone, midway.
constexpr float MOVE_SECONDS = 0.4f, PARTY_FADE_SECONDS = 0.2f;
constexpr float RESTING_X = 0.4f; // of the members when they have come in

std::string battlePath(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(inName, AssetPathUtil::TypeEnum::prefab);
}

Task<> moveOut(RentaisenLineUp& ioParty, CancellationToken inToken)
{
    return Tweens::MakeSequence()
        ->Append(ioParty.Move(ioParty.StartX(), MOVE_SECONDS))
        ->Join(ioParty.Fade(0, PARTY_FADE_SECONDS))
        ->Wait(std::move(inToken));
}

}

void RentaisenMapUi::awake()
{
    // Both begin with the same party, so continuing without a change plays no change effect.
    m_startingPartyNo = m_selectedPartyId = PlayerData::Current().QuestTopParty();
    const EventMaster* const event = EventMasterTable::GetData();
    m_destroySwordIcon->SetAvailable(event && event->DeathFlag != 0);

    answer(m_continueButton, &RentaisenMapUi::continueProcess);
    // The subject is sent from a callback handed to the base's home process, not from the press
    // itself, so the map hears of it when that process calls back.
    answer(m_homeButton, [this](CancellationToken token) {
        return AbstractEventMapUI::onPressHomeButton([this] { m_onPressHomeButtonSubject.Send(); }, token);
    });
    answer(m_recoverButton, &RentaisenMapUi::openSupply);
    answer(m_menuTabButton,
           [this](CancellationToken token) { return executeMenuEffect(!m_isMenuTabVisible, false, token); });
    answer(m_partyChangeButton, [this] {
        setMainButtonsActive(false);
        resetPartySelectButton({});
    });
    answer(m_returnButton, &RentaisenMapUi::closePartyChange);
    // Each handler keeps its own party by value, made from the button's index; a reference to
    // index would outlive the loop.
    for (int index = 0; index < int(m_partyChangeButtonList.size()); ++index)
        answer(m_partyChangeButtonList[size_t(index)].m_button,
               [this, party = PartyPlace(index)](CancellationToken token) {
                   return onPressPartyChangeButton(party, token);
               });
}

// ---- Loading.

Task<> RentaisenMapUi::Initialize(Shared<RentaisenData> inRentaisenData, CancellationToken inToken)
{
    // Set before the load, because the load lists and their callbacks read it. The line-ups come
    // after it, since they clone the loaded templates.
    m_rentaisenData = std::move(inRentaisenData);
    co_await initializeAssets(inToken);
    m_party->Initialize(m_playerTemplates);
    m_previewParty->Initialize(m_playerTemplates);
    m_enemyParty->Initialize(m_enemyTemplates);
    HidePlayerAndEnemyForBattle();
    // When the store changes, the party's cells and the block on the continue button are both
    // brought up to date.
    answer(CurrentSortie::Store().UpdateDataObservable(), [this] {
        m_party->ShowParty(m_selectedPartyId);
        setPartyLeaderStatusView();
    });
    updateItemAmount();
}

Task<> RentaisenMapUi::initializeAssets(CancellationToken inToken)
{
    std::vector<Asset> assets;
    SetAssetLoad(assets, true);
    // A pointer to the member is captured, not the loop's own variable, as the callbacks run after
    // the loop. Each side gets its own thumbnail and equipment template.
    for (RentaisenLineUp::Templates* const templates : {&m_playerTemplates, &m_enemyTemplates}) {
        assets.push_back(CommonAssets::Template(CommonAssets::THUMBNAIL, templates->thumbnail));
        assets.emplace_back(battlePath("UI/Thumbnail/BattleEquipIcon"), [templates](GameObject& prefab) {
            templates->equipment = prefab.GetComponent<ScrollviewBattleEquipView>();
        });
    }
    assets.emplace_back(battlePath("UI/Thumbnail/PlayerMemberContent"), m_playerTemplates.member);
    assets.emplace_back(battlePath("UI/Thumbnail/EnemyMemberContentSize1"), m_enemyTemplates.member);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(assets);
    SwordInfoSprite::Current().SetSwordIconAreaAssetLoad(assets);
    SwordInfoSprite::Current().SetBattleEquipSword(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void RentaisenMapUi::SetAssetLoad(std::vector<Asset>& ioAssetList, bool inIsFirstLoad)
{
    EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
    EquipEnemyIconManager::Instance()->SetAssetLoad(ioAssetList, EquipEnemyIconSize::Level0);
    addFaceLoads(ioAssetList);
    // The step display and the gauge are cloned by their callbacks, so loading them in each cycle
    // would put further copies on the panel.
    if (!inIsFirstLoad)
        return;
    ioAssetList.emplace_back(RentaisenData::GetStepAndPointPath(), [this](GameObject& prefab) {
        m_stepAndPoint = Clone(prefab, m_stepAndPointParentGO.Get()).GetComponent<StepAndPoint>();
        m_stepAndPoint->Initialize(m_rentaisenData);
    });
    // In a season without a bonus stage BonusStageGaugeClass stays empty; placeGauge relies on
    // this check when it reads bonus_stage.
    if (m_rentaisenData->HasBonusStage)
        ioAssetList.emplace_back(RentaisenData::GetBonusStageGaugePath(),
                                 [this](GameObject& prefab) { placeGauge(prefab); });
}

// Of all parties, since any may take over, and of the next enemy.
void RentaisenMapUi::addFaceLoads(std::vector<Asset>& ioAssetList) const
{
    std::vector<int> pictureIds;
    const SwordPartyData& store = CurrentSortie::Store();
    for (const Shared<PartyBaseData>& party : store.PartyList) {
        // With true the list is used without a null check, unlike in the line-up, which asks with
        // false and keeps the empty slots.
        for (const Shared<SwordBaseData>& sword : store.GetSwordsInPartyByPartyId(party->Place(), true))
            pictureIds.push_back(sword->SwordId);
    }
    // There may be no next enemy. Enemies without a row in the master table are passed over, and
    // the others use its ImageId.
    if (m_rentaisenData->Next) {
        for (const auto& [order, enemy] : m_rentaisenData->Next->enemy->party) {
            if (const SwordMaster* const row = SwordMasterTable::GetData(enemy.sword_id))
                pictureIds.push_back(row->ImageId);
        }
    }
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, pictureIds, false);
}

void RentaisenMapUi::placeGauge(GameObject& inPrefab)
{
    BonusStageGaugeClass = Clone(inPrefab, m_guageParentGO.Get()).GetComponent<RentaisenBonusStageGauge>();
    // IsShowInit stays false, so the gauge waits at the side until the menu's effect slides it in.
    BonusStageGaugeClass->Initialize({.InitGauge = m_rentaisenData->Gauge,
                                      .MaxGauge = RentaisenData::Settings().bonus_stage->gauge_max,
                                      .IsShowMaxTelop = true});
}

// ---- What is shown.

void RentaisenMapUi::UpdateStepAndPoint() { m_stepAndPoint->UpdateStepAndPoint(); }

Task<> RentaisenMapUi::CountUpSeasonPoint(CancellationToken inToken)
{
    // The count ends when the caller cancels or when the panel is destroyed, whichever comes
    // first.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_stepAndPoint->CountUpSeasonPoint(linked.Token());
}

void RentaisenMapUi::updateItemAmount()
{
    m_healNumText->SetText(std::to_string(UserItemDataManager::GetItemNum(ItemData::ID_PROVISIONS)));
    m_ressurectionNumText->SetText(std::to_string(UserItemDataManager::GetItemNum(ItemData::ID_PARTY_RESURRECTION)));
}

void RentaisenMapUi::setMainButtonsActive(bool inIsActive)
{
    m_mainButtonContentGO->SetActive(inIsActive);
    m_partyChangeButtonContentGO->SetActive(!inIsActive);
}

void RentaisenMapUi::setPartyLeaderStatusView()
{
    const Shared<SwordBaseData> leader =
        CurrentSortie::Store().GetSwordBySerialId(CurrentSortie::Party(m_selectedPartyId).LeaderSerialId());
    // An absent leader counts as unhurt. A seriously injured one shows the notice and blocks
    // continue until the store is updated or another party is picked.
    const bool isInjured = leader && leader->IsSeriousInjury();
    m_partyLeaderSeriousInjuryTextGO->SetActive(isInjured);
    m_continueButton->SetInteractable(!isInjured);
}

Task<> RentaisenMapUi::ShowUI(bool inShowPlayerAndEnemy, bool inShowMenu, CancellationToken inToken)
{
    // Held across the awaits below, until the coroutine ends.
    const InputLock lock;
    m_startingPartyNo = m_selectedPartyId;
    if (inShowPlayerAndEnemy) {
        m_playerContentGO->SetActive(true);
        m_party->ShowParty(m_selectedPartyId);
        m_enemyParty->ShowEnemy(*m_rentaisenData->Next->enemy);
        co_await animateShowSwordAndEnemy(inToken);
    }
    if (inShowMenu) {
        setPartyLeaderStatusView();
        m_menuContentGO->SetActive(true);
        setMainButtonsActive(true);
        co_await executeMenuEffect(true, false, inToken);
    }
}

// Before the first battle they stand there already, behind the curtain.
Task<> RentaisenMapUi::animateShowSwordAndEnemy(CancellationToken inToken)
{
    const Shared<Sequence> entry = Tweens::MakeSequence();
    // Append puts one side after the other: the party moves from 0 to 0.4 seconds, the enemy from
    // 0.4 to 0.8. Join starts each fade with its own side's move. Complete() below jumps to the
    // end of both.
    for (const Ref<RentaisenLineUp>& side : {m_party, m_enemyParty})
        entry->Append(side->Move(RESTING_X, MOVE_SECONDS)->SetEase(Ease::OutCubic))
            ->Join(side->Fade(1, PARTY_FADE_SECONDS));
    if (m_rentaisenData->IsFirstBattle())
        entry->Complete();
    return entry->Wait(std::move(inToken));
}

Task<> RentaisenMapUi::executeMenuEffect(bool inIsShow, bool inIsSkip, CancellationToken inToken)
{
    const InputLock lock;
    m_isMenuTabVisible = inIsShow;
    m_menuTabArrowRT->SetLocalAngles({0, 0, inIsShow ? 0.0f : -180.0f});
    // The skip applies to hiding alone; showing the menu is animated either way. The gauge gets
    // the same flags and runs alongside, at normal speed because this isn't a battle.
    std::vector<Task<>> effects {inIsShow       ? m_menuVisibleAnimator->Show(inToken)
                                     : inIsSkip ? m_menuVisibleAnimator->HideWithSkip(inToken)
                                                : m_menuVisibleAnimator->Hide(inToken)};
    if (BonusStageGaugeClass)
        effects.push_back(BonusStageGaugeClass->SetFadeEffect(inIsShow, false, inIsSkip, inToken));
    co_await WhenAll(std::move(effects));
}

Task<> RentaisenMapUi::HideUI(CancellationToken inToken)
{
    const InputLock lock;
    // A menu already put away ends this at once, so a second call does no harm.
    if (!m_menuContentGO->IsActive())
        co_return;
    co_await executeMenuEffect(false, m_rentaisenData->IsFirstBattle(), inToken);
    m_menuContentGO->SetActive(false);
}

Task<> RentaisenMapUi::HideAllUI(bool inIsBattle, CancellationToken inToken)
{
    const InputLock lock;
    std::vector<Task<>> effects {
        Tweens::MovePivot(*m_mainTopContentRT, {m_mainTopContentRT->Pivot().x, 0}, MOVE_SECONDS)->Wait(inToken)};
    // In a battle the line-ups are already hidden and the menu is away, so the top part alone has
    // to move.
    if (!inIsBattle) {
        effects.push_back(HideUI(inToken));
        effects.push_back(moveOut(*m_party, inToken));
        effects.push_back(moveOut(*m_previewParty, inToken));
        effects.push_back(moveOut(*m_enemyParty, inToken));
    }
    co_await WhenAll(std::move(effects));
}

void RentaisenMapUi::HidePlayerAndEnemyForBattle()
{
    m_playerContentGO->SetActive(false);
    for (const Ref<RentaisenLineUp>& side : {m_party, m_enemyParty, m_previewParty}) {
        // The preview waits unseen at 0, its final place, while the other two return to StartX,
        // where their next entry begins.
        side->SetX(side == m_previewParty ? 0 : side->StartX());
        side->SetAlpha(0);
    }
}

// ---- The menu.

Task<> RentaisenMapUi::continueProcess(CancellationToken inToken)
{
    bool isAgreed = false;
    // The callback only notes the consent. The panel starts to close after the question has ended,
    // and without consent the menu stays.
    co_await onPressContinueButtonProcess([&] { isAgreed = true; }, m_selectedPartyId, false, false, false, inToken);
    if (isAgreed)
        co_await onPressContinueButton(inToken);
}

Task<> RentaisenMapUi::onPressContinueButton(CancellationToken inToken)
{
    co_await executeMenuEffect(false, m_rentaisenData->IsFirstBattle(), inToken);
    m_menuContentGO->SetActive(false);
    // The party's line-up may by now show the selected party, as the store's update handler draws
    // that one. If party 1 was on show and 3 is picked, 1 is drawn again, 3 goes into the preview,
    // and the change plays between them. The subject is sent last, so the battle can't begin
    // during the effect.
    if (m_startingPartyNo != m_selectedPartyId) {
        m_party->ShowParty(m_startingPartyNo);
        m_previewParty->ShowParty(m_selectedPartyId);
        co_await startPartyChangeEffect(inToken);
    }
    m_onPressContinueButtonSubject.Send(m_selectedPartyId);
}

Task<> RentaisenMapUi::openSupply(CancellationToken inToken)
{
    const auto arguments = Make<SupplyPopupArguments>();
    arguments->TabType = SupplyPopupArguments::Tab::Recovery;
    arguments->StartType = SupplyPopupArguments::StartSupplyType::FatigueAndRecovery;
    // The popup works on the sortie's own store, the one whose updates Initialize listens to.
    arguments->SwordPartyData = &CurrentSortie::Store();
    arguments->CurrentPartyId = m_selectedPartyId;
    const Ref<SupplyPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Supply::SUPPLY_MAIN, arguments, inToken);
    // This process ends once the popup stands, not when it closes; the handler keeps the item
    // counts right while it is open.
    answer(popup->OnSupplyUpdateItemObservable(), &RentaisenMapUi::updateItemAmount);
}

}
