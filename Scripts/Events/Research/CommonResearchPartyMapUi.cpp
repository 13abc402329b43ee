/*
 * Runs the party's menu on the survey map. It builds one view for each place in the line-up,
 * slides the menu in and out, and turns presses into questions whose answers leave through
 * subjects, so that the map's flow decides what follows. Initialize loads the templates before it
 * builds the views, and listens to the store after that. Party and swords are looked up anew
 * whenever the views are filled. The injury checks read the same data and can hold the flow back
 * until the party is healed or goes home.
 */
#include "Scripts/Events/Research/CommonResearchPartyMapUi.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Members/MemberFilling.h"
#include "Scripts/Common/ItemUse/MultipleItemUsePopup.h"
#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Common/Supply/SupplyPopupArguments.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Buttons/HexagonButton.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"
#include "Scripts/Widgets/StatusCells/DestroySwordIcon.h"

namespace Morvek {

VIEW(CommonResearchPartyMapUi, m_selectActionEffectTime, m_selectActionHideXPosition, m_selectActionShowXPositon,
     m_selectActionUiBgButton, m_recoverButton, m_homeButton, m_breakButton, m_mainDiceButton, m_menuContentGO,
     m_menuVisibleAnimator, m_menuTabButton, m_menuTabArrowRT, m_mainButtonMaskGO, m_playerContentGO,
     m_swordInstanceGOArray, m_destroySwordIcon, m_orientationButton)

namespace {

namespace Terms = LocalizationKeys::EVENT::COMMON;
using enum ResearchCommonPopup::ContentType;

constexpr float MEMBER_X = 0.4f; // as a member stands that has walked in
constexpr int STATUS_ON_MAP = 4; // beyond PartyStatusType: no mark says that he is away

SwordPartyData& store() { return *PlayerData::Current().SwordPartyData; }

int injuryOf(const SwordBaseData& inSword) { return SwordData::GetInjury(inSword.Hp, inSword.HpMax); }

std::string effectPath(std::string_view inPath)
{
    return AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(inPath, AssetPathUtil::TypeEnum::prefab);
}

}

void CommonResearchPartyMapUi::awake()
{
    // Kept before anything moves the tab. showMenu works out each target from this value; from the
    // current position, the notch's offset would add up with every move.
    m_menuTabX = m_menuTabButton->GetRectTransform().AnchoredPosition().x;
    answer(m_homeButton->OnClickObservable(), &CommonResearchPartyMapUi::confirmGoingHome);
    answer(m_recoverButton->OnClickObservable(), &CommonResearchPartyMapUi::openRecovery);
    answer(m_mainDiceButton->OnClickObservable(), &CommonResearchPartyMapUi::ShowDicePopup);
    answer(m_breakButton->OnClickObservable(), [this] { m_onBreakSubject.Send(); });
    // The flag is read at the time of the press, so the tab opens and closes in turn, while the
    // background below can only close.
    answer(m_menuTabButton, [this](CancellationToken token) { return showMenu(!IsSelectActionUiActive, token); });
    answer(m_selectActionUiBgButton, [this](CancellationToken token) { return showMenu(false, token); });
    const EventMaster* const event = EventMasterTable::GetData();
    // With no event row, or a death flag of 0, the icon is not available.
    m_destroySwordIcon->SetAvailable(event && event->DeathFlag != 0);
}

Task<> CommonResearchPartyMapUi::Initialize(Shared<ResearchData> inResearchData, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Stored before the first showMenu, which sets the dice button from this data and keeps it off
    // without any.
    m_researchData = inResearchData;
    co_await showMenu(false, linked.Token());
    std::vector<Asset> assets;
    setMemberAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), linked.Token());
    // The templates that the members are cloned from are filled by the load above, so this has to
    // wait for it. The store is listened to afterwards, when there are views to update.
    buildMembers();
    answer(store().UpdateDataObservable(), &CommonResearchPartyMapUi::UpdateSwordData);
    setDiceButton();
    m_orientationButton->SetLink(m_researchData->OrientationLink());
    // Leaves the menu's content inactive, so that updates of the store are passed over until
    // ShowUI switches it on.
    co_await HideUI(linked.Token());
}

// ---- The party.

PartyPlace CommonResearchPartyMapUi::party() { return PlayerData::Current().QuestTopParty(); }

void CommonResearchPartyMapUi::setMemberAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Swords of all parties are gathered, not just of the one on the map. Icons go by SwordId, so
    // serials 10 and 11 that share SwordId 3 add one entry.
    std::vector<int> swordIds;
    for (const Shared<SwordBaseData>& sword : store().SwordList) {
        const auto hasIt = [&](const auto& party) { return Contains(party->SlotSerialIdArray, sword->SerialId); };
        if (std::ranges::any_of(store().PartyList, hasIt))
            AddOnce(swordIds, sword->SwordId);
    }
    EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
    ArtifactIconManager::Instance()->SetAssetLoad(ioAssetList, SizeCategory::S);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, swordIds, false);
    ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::THUMBNAIL), m_templates.thumbnail);
    ioAssetList.emplace_back(effectPath("UI/Thumbnail/PlayerMemberContent"), m_templates.member);
    ioAssetList.emplace_back(effectPath("UI/Thumbnail/BattleEquipIcon"), m_templates.equipIcon);
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetSwordIconAreaAssetLoad(ioAssetList);
    SwordInfoSprite::Current().SetBattleEquipSword(ioAssetList);
}

void CommonResearchPartyMapUi::buildMembers()
{
    // The views are added in the order of the places, which makes a view's index the slot in the
    // party. showMembers and the leader's mark depend on this.
    for (const Ref<GameObject>& place : m_swordInstanceGOArray) {
        const Ref<BattleSwordHelper> member = Clone(*m_templates.member, place.Get()).GetComponent<BattleSwordHelper>();
        member->SetThumbnailComponent(*m_templates.thumbnail->GetComponent<ThumContentController>(),
                                      &SwordInfoSprite::Current());
        member->SetEquipBattleIconComponent(*m_templates.equipIcon->GetComponent<ScrollviewBattleEquipView>());
        member->SetupBasicIconStatusPrefab(*member->GetComponent<ScrollviewIconView>());
        member->SetLineX(MEMBER_X);
        member->SwordCG->SetAlpha(1);
        m_swordHelperList.push_back(member);
    }
}

void CommonResearchPartyMapUi::UpdateSwordData()
{
    // Nothing is lost by skipping a hidden menu, because ShowUI fills the members again.
    if (m_menuContentGO->IsActiveSelf())
        showMembers();
}

void CommonResearchPartyMapUi::showMembers()
{
    const PartyBaseData::Slots& slots = CurrentSortie::Party(party()).SlotSerialIdArray;
    // A slot without a sword switches its view off but keeps it in the list. With slots 0 and 2
    // taken, view 1 is hidden and view 2 still shows slot 2. There must not be more views than
    // slots, or at() throws.
    for (size_t slot = 0; slot < m_swordHelperList.size(); ++slot) {
        const Shared<SwordBaseData> sword = store().GetSwordBySerialId(slots.at(slot));
        m_swordHelperList[slot]->GetGameObject().SetActive(bool(sword));
        if (sword)
            showMember(slot, *sword);
    }
}

void CommonResearchPartyMapUi::showMember(size_t inSlot, SwordBaseData& ioSword)
{
    BattleSwordHelper& member = *m_swordHelperList[inSlot];
    // Cleared before anything is shown, so that the views below are filled from the sword as he is
    // outside battle.
    ioSword.ClearBattleData();
    const EquipBaseList equipment = store().GetEquipmentBySword(ioSword);
    SwordInfoSprite::Current().SetNewSwordInfo(STATUS_ON_MAP, member, ioSword, &equipment, nullptr,
                                               injuryOf(ioSword) > 0, true);
    SwordInfoSprite::Current().SetBattleEquip(member, ioSword, &equipment, true);
    member.IconView->SetSecretary(ioSword.SerialId == PlayerData::Current().secretary_serial_id);
    member.ThumbnailClass->SetBattleLeader(inSlot == 0);

    // The views are used again for other swords, so the old horse has to go first; otherwise a
    // sword without one would keep the icon of the sword shown before. A HorseSerialId of 0
    // matches nothing.
    member.HideHorseIcon();
    for (const Shared<EquipBaseData>& equip : store().EquipList) {
        if (ioSword.HorseSerialId > 0 && equip->SerialId == ioSword.HorseSerialId)
            member.SetHorseIcon(HorseIconManager::Instance()->GetIconSprite(equip->EquipId, HorseIconSize::Level1));
    }
    const Shared<ArtifactData> artifact = store().GetArtifactBySerialId(ioSword.ArtifactSerialId1);
    // Set in either case: null takes the place of an icon that an earlier sword may have left.
    member.SetArtifactIcon(
        1, artifact ? ArtifactIconManager::Instance()->GetIconSprite(artifact->ArtifactId, SizeCategory::S) : nullptr);
    member.HideAmuletIcon();
    member.ShowAmuletIcon(ioSword.EquipItemId);
    MemberFilling::SetDeadlyIcon(member, CurrentSortie::IsDefeated(ioSword.SerialId),
                                 SwordInfoSprite::Current().GrayscaleMaterial);
}

bool CommonResearchPartyMapUi::isSeriouslyInjured(const Shared<SwordBaseData>& inSword) const
{
    // An empty slot doesn't count, nor does a sword for whom takesItems is false. The loop in
    // CreateRecoverWarningPopup relies on this, as it goes on asking for as long as the check
    // holds.
    return inSword && injuryOf(*inSword) >= SwordData::SERIOUS_INJURY && takesItems(*inSword);
}

bool CommonResearchPartyMapUi::IsLeaderInjured() const
{
    return isSeriouslyInjured(store().GetSwordBySerialId(CurrentSortie::Party(party()).LeaderSerialId()));
}

bool CommonResearchPartyMapUi::IsPartySeriousInjured() const
{
    return std::ranges::any_of(store().GetSwordsInPartyByPartyId(party(), true),
                               [this](const auto& sword) { return isSeriouslyInjured(sword); });
}

void CommonResearchPartyMapUi::BeforeMapStartFlowWhenReturningToMap()
{
    // Set anew for each return to the map. ShowContinueWarningProcess hands the flag on and keeps
    // the value that it gets back.
    m_isFirstInjuryAdv = true;
    showMembers();
}

// ---- Coming and going.

Task<> CommonResearchPartyMapUi::ShowUI(bool inOpensMenu, CancellationToken inToken)
{
    // This is no coroutine, so the content is active and filled as soon as the method is called,
    // even before the task is awaited. The slide comes last and needs the active objects. Without
    // inOpensMenu there is nothing to wait for.
    m_menuContentGO->SetActive(true);
    m_menuTabButton->SetInteractable(true);
    m_playerContentGO->SetActive(true);
    showMembers();
    setDiceButton();
    if (m_researchData->IsFirstSally)
        m_mainButtonMaskGO->SetActive(true);
    return inOpensMenu ? showMenu(true, inToken) : Task<>();
}

Task<> CommonResearchPartyMapUi::HideUI(CancellationToken inToken)
{
    // Held over the slide and the switching off together, so that no press can open the menu again
    // between the two.
    const InputLock lock;
    co_await showMenu(false, inToken);
    m_menuTabButton->SetInteractable(false);
    m_menuContentGO->SetActive(false);
}

Task<> CommonResearchPartyMapUi::showMenu(bool inIsOpen, CancellationToken inToken)
{
    const InputLock lock;
    const CancellationSource linked {inToken, DestroyToken()};
    // Changed before the slide, so the flag tells where the menu is going and not where it is at
    // the moment.
    IsSelectActionUiActive = inIsOpen;
    m_menuTabArrowRT->SetLocalAngles({0, 0, inIsOpen ? 0.0f : -180.0f});
    m_selectActionUiBgButton->GetGameObject().SetActive(inIsOpen);
    IQuestMap::Instance()->MapCommon().TapToNext->Cover(inIsOpen);
    setDiceButton();
    // Where the screen has a notch at that edge, the party goes on until it is gone, and its tab stays beside the
    // notch.
    const float cutOff = inIsOpen ? 0 : m_menuContentGO->GetRectTransform().OffsetMin().x;
    // The lambda refers to the linked source in this coroutine's frame, which stays alive until
    // all three movements have been awaited.
    const auto slide = [this, &linked](GameObject& part, float x) {
        return Tweens::MoveAnchoredX(part.GetRectTransform(), x, m_selectActionEffectTime)->Wait(linked.Token());
    };
    // If the content starts 40 from the edge, a hide position of -300 becomes -340 for the party,
    // and a tab laid out at 10 goes to 50. When opening, the offset is 0 and both go to their
    // plain positions.
    co_await WhenAll(
        {slide(*m_playerContentGO, (inIsOpen ? m_selectActionShowXPositon : m_selectActionHideXPosition) - cutOff),
         slide(m_menuTabButton->GetGameObject(), m_menuTabX + cutOff),
         inIsOpen ? m_menuVisibleAnimator->Show(linked.Token()) : m_menuVisibleAnimator->Hide(linked.Token())});
}

// A move that is still to be made comes before the next throw.
void CommonResearchPartyMapUi::setDiceButton()
{
    // Called on every opening and closing as well as by ShowUI, so the button follows the state of
    // the movement without a subscription of its own.
    m_mainDiceButton->SetInteractable(m_researchData && !m_researchData->IsMovementAvailable());
}

// ---- What the buttons ask.

Task<> CommonResearchPartyMapUi::ShowDicePopup(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Has to come before the ids are read, as both dice offered below are taken from the same
    // data.
    m_researchData->FillUpDice();
    const int paidDieId = m_researchData->DiceItem->ItemId;
    std::vector<MultipleItemUsePopup::ItemData> dice {{m_researchData->DiceItemId, false}};
    // An id of 0 means that there is no such die, and the popup then offers a single choice.
    if (paidDieId != 0)
        dice.emplace_back(paidDieId, true);
    const auto question = Make<MultipleItemUsePopup::Arguments>(Terms::RESEARCH_DICE_CONFIRM, diceQuestion(), dice);
    const Ref<MultipleItemUsePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::ItemUse::MULTIPLE_ITEM_USE, question, linked.Token());

    // Shared with the handler, because the popup may still call it after this coroutine has been
    // cancelled and its locals are gone.
    const auto chosenDieId = std::make_shared<int>();
    popup->OnPressUseButtonObservable().Subscribe(*popup, [popup, chosenDieId](int itemId) {
        // The exchange gives back the previous choice, so the popup is told to close once. If 5 is
        // pressed and then 7 while it closes, the first press finds 0 and closes; the second finds
        // 5 and merely replaces the choice.
        if (std::exchange(*chosenDieId, itemId) == 0)
            popup->Close(popup->DestroyToken()).Forget();
    });
    co_await popup->OnCloseAsync(linked.Token());
    // Still 0 when the popup was closed without a choice: no die is thrown and the menu stays as
    // it was.
    if (*chosenDieId == 0)
        co_return;
    // The menu is out of the way before the throw is announced, so that what follows on the map
    // isn't covered by it.
    if (IsSelectActionUiActive)
        co_await showMenu(false, linked.Token());
    // Listeners get true for the paid die and false for the ordinary one, not the id. Where no
    // paid die exists the result is false, since the chosen id can't be 0 here.
    m_onUseDiceSubject.Send(*chosenDieId == paidDieId);
}

std::string CommonResearchPartyMapUi::diceQuestion() const { return Terms::RESEARCH_DICE_ITEM_POPUP; }

Task<> CommonResearchPartyMapUi::confirmGoingHome(CancellationToken inToken)
{
    // A refusal sends nothing, and the menu stays open.
    if (co_await ResearchCommonPopup::Ask(GoingHomeQuestion(), inToken))
        m_onPressHomeButtonSubject.Send();
}

bool CommonResearchPartyMapUi::HasOpenPopup() const { return PopupManager::Instance()->ExistsOpenedPopup(); }

Shared<ResearchCommonPopup::Arguments> CommonResearchPartyMapUi::GoingHomeQuestion() const
{
    namespace Common = LocalizationKeys::RESEARCH::COMMON;
    namespace Kofu = LocalizationKeys::EVENT::KOFU;
    const std::string stage = Format(Common::RESTART_STAGE, restartStage());
    const std::string& goHome = LocalizationKeys::SCENE::QUESTMAP::RETURN_TEXT;
    // Interrupting and retreating both name the stage to start from again, but the first is worded
    // as a return with blue lines and the second as a retreat with red ones.
    if (m_researchData->IsInterrupt)
        return ResearchCommonPopup::MakeQuestion(goHome, Kofu::RETURN_POPUP_SUB_TEXT, goHome,
                                                 {{stage, BlueWarning}, fateOfSteps()});
    return ResearchCommonPopup::MakeQuestion(Kofu::RETREAT_POPUP, Kofu::RETREAT_POPUP_SUB_TEXT, Kofu::RETREAT_POPUP,
                                             {{stage, RedWarning}, fateOfSteps()});
}

ResearchCommonPopup::AppendContentData CommonResearchPartyMapUi::fateOfSteps() const
{
    namespace Common = LocalizationKeys::RESEARCH::COMMON;
    // Used by the questions about going home and about recovery alike, so that both tell the same
    // about the steps that are left: kept after an interruption, deleted otherwise.
    if (m_researchData->IsInterrupt)
        return {Common::SAVE_MOVEMENT_COST, BlueWarning};
    return {Common::DELETE_MOVEMENT_COST, RedWarning};
}

std::string CommonResearchPartyMapUi::restartStage() const
{
    return m_researchData->GetProgressStatusName(m_researchData->GetReStartProgressStatus());
}

std::string CommonResearchPartyMapUi::cureName() const
{
    // No cure, or an id without a row in the master table, gives an empty name, and the question
    // is still asked.
    const int cureId = m_researchData->RecoverItem->ItemId;
    const ConsumableMaster* const cure = cureId == 0 ? nullptr : ConsumableMasterTable::GetData(cureId);
    return cure ? std::string(cure->Name) : "";
}

Shared<ResearchCommonPopup::Arguments> CommonResearchPartyMapUi::RecoverQuestion(ResearchInjury inInjury) const
{
    namespace Common = LocalizationKeys::RESEARCH::COMMON;
    const std::string& who = inInjury == ResearchInjury::Leader
        ? Common::RECOVER_WARNING_LEADER
        : LocalizationKeys::RESEARCH::KOFU::RECOVER_WARNING_MEMBER;
    return ResearchCommonPopup::MakeQuestion(Common::RECOVER_WARNING_TITLE,
                                             Format(Common::RECOVER_WARNING_USE_ITEM, who, cureName()),
                                             LocalizationKeys::SCENE::QUESTMAP::HEALING_TEXT,
                                             {{Common::RECOVER_WARNING_RETURN, RedWarning},
                                              {Format(Common::RESTART_STAGE, restartStage()), RedWarning},
                                              fateOfSteps()});
}

std::string CommonResearchPartyMapUi::ShortcutQuestion(std::string_view inItemName) const
{
    return Format(Terms::RESEARCH_SHORTCUT_POPUP_MAIN, inItemName);
}

Task<bool> CommonResearchPartyMapUi::AskToLeave(Shared<Question> inQuestion, CancellationToken inToken)
{
    return ResearchCommonPopup::Ask(std::move(inQuestion), std::move(inToken));
}

Task<> CommonResearchPartyMapUi::openRecovery(CancellationToken inToken)
{
    const auto arguments = Make<SupplyPopupArguments>();
    arguments->TabType = SupplyPopupArguments::Tab::Recovery;
    arguments->StartType = SupplyPopupArguments::StartSupplyType::FatigueAndRecovery;
    arguments->CurrentPartyId = party();
    // The task lasts until the popup is closed, not just until it is open.
    // CreateRecoverWarningPopup needs that, as it checks the injuries again right after.
    return PopupManager::Instance()
        ->Create(PopupInfoConstants::Supply::SUPPLY_MAIN, arguments, inToken)
        .UntilClosed(inToken);
}

Task<bool> CommonResearchPartyMapUi::ShowContinueWarningProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Whether the party goes on is told by the callback alone; the process returns the flag for
    // the next warning instead. If the callback isn't called, the answer stays false.
    const auto goesOn = std::make_shared<bool>();
    m_isFirstInjuryAdv = co_await onPressContinueButtonProcess(
        [goesOn] { *goesOn = true; }, party(), true, IsPartySeriousInjured(), m_isFirstInjuryAdv, linked.Token());
    co_return *goesOn;
}

bool CommonResearchPartyMapUi::isInWay(ResearchInjury inInjury) const
{
    return inInjury == ResearchInjury::Leader ? IsLeaderInjured() : IsPartySeriousInjured();
}

Task<> CommonResearchPartyMapUi::CreateRecoverWarningPopup(ResearchInjury inInjury, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Checked again after every visit to the recovery popup, because it can be closed without
    // healing anyone. With two members badly hurt and one healed, the party's check still holds
    // and the question comes back; the leader's check looks at him alone.
    while (isInWay(inInjury)) {
        if (!co_await ResearchCommonPopup::Ask(RecoverQuestion(inInjury), linked.Token())) {
            m_onPressHomeButtonSubject.Send();
            // After the signal to go home this must not return, or the caller would carry on as if
            // the party were healed. It waits here until the token is cancelled.
            co_await Forever(linked.Token());
        }
        co_await openRecovery(linked.Token());
    }
}

}
