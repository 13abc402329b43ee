/*
 * Builds the popup between two battles and turns its buttons into signals for whoever opened it.
 * Each press passes through one gate, which ignores it while other work holds the buttons, and
 * then through the questions that belong to its choice; only a yes is sent on. The party is read
 * from the current sortie's store whenever it is needed, and the rows follow that store's updates,
 * so what the player sees and what the warnings test come from the same place.
 */
#include "Scripts/Scenes/QuestMap/Result/ContinuePopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattleItem.h"
#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"

namespace Morvek {

VIEW(ContinuePopup, m_continueButton, m_recoverButton, m_homeButton, m_restartButton, m_restartButtonText,
     m_orientationButton, m_screenshotImage, m_screenshotContentGO, m_screenshotFrameRT, m_destroyAvailableGO,
     m_destroyUnavailableGO, m_scrollviewSwordSettings, m_swordPrefab, m_leftAreaContentGO, m_backgroundContentGO,
     m_appendPrefabGO, m_appendMapUIGO, m_dorvanLevelContentGO, m_dorvanLevelText, m_dorvanNameText, m_dorvanMeter,
     m_continueVisibleAnimator, m_mainCanvasGroup)

namespace {

// Without data the parent stays empty. The callback gets the copy, so an event can fill it in and
// leave the prefab as it was.
void place(const std::optional<ContinuePopupArguments::PrefabData>& inData, GameObject& inParent)
{
    if (!inData)
        return;
    GameObject& copy = Clone(*inData->prefab, &inParent);
    if (inData->callback)
        inData->callback(copy);
}

}

// The contents are set up before the popup is activated, and the swords' icons are awaited on the
// way, so it slides in complete.
Task<> ContinuePopup::onInitialize(Shared<ContinuePopupArguments> inArguments, CancellationToken inToken)
{
    setupButtons();
    m_leftAreaContentGO->SetActive(inArguments->IsPartyLayoutAvailable);
    m_backgroundContentGO->SetActive(inArguments->IsBackgroundAvailable);
    m_destroyAvailableGO->SetActive(CurrentSortie::CanSwordsBreak());
    m_destroyUnavailableGO->SetActive(!CurrentSortie::CanSwordsBreak());
    place(inArguments->Prefab, *m_appendPrefabGO);
    place(inArguments->MapUIPrefab, *m_appendMapUIGO);
    if (inArguments->IsPartyLayoutAvailable)
        co_await initializeSwords(inToken);
    setScreenshot();
    setupDorvan();

    // Transparent while the object becomes active and the animator takes its hidden pose;
    // otherwise the popup could be seen in place for a moment before it slides in.
    m_mainCanvasGroup->SetAlpha(0);
    GetGameObject().SetActive(true);
    co_await WaitUntil([this] { return GetGameObject().IsActive(); }, inToken);
    if (inArguments->IsBattleSpeedAvailable)
        SpeedStream::OfPlayerSetting().Subscribe(*this,
                                                 [this](float speed) { m_continueVisibleAnimator->SetSpeed(speed); });
    co_await m_continueVisibleAnimator->HideWithSkip(inToken);
    m_mainCanvasGroup->SetAlpha(1);
    co_await m_continueVisibleAnimator->Show(inToken);
}

// A count and not a flag, because holds may overlap: if closing starts while a press is still
// running, the count goes from 1 to 2 and back to 1, and the buttons stay dead until the press
// ends too. Finally lowers it on an exception or a cancellation as well.
Task<> ContinuePopup::HoldButtons(Task<> inWork)
{
    ++m_holdCount;
    const Finally release([this] { --m_holdCount; });
    co_await inWork;
}

Task<> ContinuePopup::CloseContinuePopup(CancellationToken inToken)
{
    co_await HoldButtons(m_continueVisibleAnimator->Hide(inToken));
    co_await Close(inToken);
}

void ContinuePopup::setupButtons()
{
    // Restart and continue exclude each other, so exactly one of the two is offered.
    m_restartButton->GetGameObject().SetActive(m_arguments->IsRestartMapAvailable);
    m_continueButton->GetGameObject().SetActive(!m_arguments->IsRestartMapAvailable);
    if (m_arguments->IsRestartMapAvailable)
        m_restartButtonText->SetText(EventKind::Of(EventMasterTable::GetEventQuestType()).RestartLabel());
    m_orientationButton->GetGameObject().SetActive(m_arguments->OrientationLink.has_value());
    m_orientationButton->SetLink(m_arguments->OrientationLink.value_or(""));

    listenTo(m_continueButton, &ContinuePopup::pressContinue);
    listenTo(m_restartButton, &ContinuePopup::pressRestart);
    listenTo(m_recoverButton, &ContinuePopup::pressRecover);
    listenTo(m_homeButton, &ContinuePopup::pressHome);
}

void ContinuePopup::listenTo(const Ref<Button>& inButton, Press inPress)
{
    // A press during a hold, or before the popup counts as opened, is dropped and not kept for
    // later. The common click signal therefore goes out for accepted presses alone, and before any
    // question has been answered.
    answer(inButton, [this, inPress](CancellationToken token) -> Task<> {
        if (m_holdCount > 0 || !IsOpened())
            return {};
        m_onAnyButtonClickedSubject.Send();
        return HoldButtons((this->*inPress)(token));
    });
}

Task<> ContinuePopup::initializeSwords(CancellationToken inToken)
{
    SwordPartyData& store = CurrentSortie::Store();
    // Takes the worn item's field as a member pointer and looks through the whole store, not just
    // this party. Horse and artifact icons are loaded only if some sword there has a serial id
    // above 0.
    const auto anySword = [&](int SwordBaseData::* worn) {
        return std::ranges::any_of(store.SwordList, [=](const auto& sword) { return (*sword).*worn > 0; });
    };
    std::vector<int> faces;
    for (const Shared<SwordBaseData>& sword : members())
        faces.push_back(sword->SwordId);

    std::vector<Asset> assets;
    EquipIconManager::Instance()->SetAssetLoad(assets, EquipIconSize::Level1);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(assets, faces, false);
    m_scrollviewSwordSettings.SetResultIconAvailable(true);
    m_scrollviewSwordSettings.SetAssetLoad(assets);
    if (anySword(&SwordBaseData::HorseSerialId))
        HorseIconManager::Instance()->SetAssetLoad(assets, HorseIconSize::Level1);
    if (anySword(&SwordBaseData::ArtifactSerialId1))
        ArtifactIconManager::Instance()->SetAssetLoad(assets, SizeCategory::S);
    // The rows are made after this, since they show the icons that are loaded here.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    m_swordItemList = m_swordPrefab->MakePartyRows();
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot)
        m_swordItemList[slot]->Initialize(m_arguments->PartyNo, int(slot), m_scrollviewSwordSettings, store);
    // Filled once by hand, then again with each update of the store, so that changes made while
    // the popup is open reach the rows.
    updateSwordData();
    answer(store.UpdateDataObservable(), [this] { updateSwordData(); });
}

void ContinuePopup::updateSwordData()
{
    // The slots are read anew each time, and row and slot share an index, so the party needs at
    // least as many slots as there are rows.
    const PartyBaseData::Slots& serialIds = CurrentSortie::Party(m_arguments->PartyNo).SlotSerialIdArray;
    for (size_t slot = 0; slot < m_swordItemList.size(); ++slot)
        m_swordItemList[slot]->Show(CurrentSortie::Store().GetSwordBySerialId(serialIds[slot]), false);
}

void ContinuePopup::setScreenshot()
{
    const Ref<Sprite> screenshot = m_arguments->ScreenshotSprite;
    // In the main tutorial the frame shows even without a picture; the image is then disabled and
    // the frame stays empty.
    m_screenshotContentGO->SetActive(screenshot || m_arguments->IsMainTutorialAvailable);
    m_screenshotImage->SetSprite(screenshot);
    m_screenshotImage->SetEnabled(bool(screenshot));
    if (!screenshot)
        return;
    // As wide on a long phone as on any other.
    const float width = m_screenshotFrameRT->Size().x;
    // The height follows the picture's proportions: a frame 400 wide with a picture of 1600 by 900
    // becomes 225 high. The early return above also keeps a missing picture out of this division.
    m_screenshotFrameRT->SetSize({width, width * screenshot->Size().y / screenshot->Size().x});
}

void ContinuePopup::setupDorvan()
{
    const PlayerData& player = PlayerData::Current();
    const EventKind& event = EventKind::Of(EventMasterTable::GetEventQuestType());
    // An event's own map display takes precedence: with a MapUIPrefab the level is hidden even if
    // the event would show it.
    m_dorvanLevelContentGO->SetActive(event.ShowsLevelAfterBattle() && !m_arguments->MapUIPrefab);
    m_dorvanNameText->SetText(player.UserName);
    m_dorvanLevelText->SetText(std::to_string(player.level));
    m_dorvanMeter->MeterMainImage().SetFill(PlayerLevelFill());
}

// A refusal sends nothing and leaves the popup open for another choice. The arguments decide which
// of the two streams hears a yes, never both.
Task<> ContinuePopup::pressContinue(CancellationToken inToken)
{
    if (co_await confirmToGoOn(inToken))
        (m_arguments->IsSpecialContinueAvailable ? m_onPressSpecialContinueSubject : m_onPressContinueButtonSubject)
            .Send();
}

Task<> ContinuePopup::pressRestart(CancellationToken inToken)
{
    if (!m_arguments->IsTegataRestartButton)
        return confirmRestart(inToken);
    // Paying comes before the warnings. This press ends at once and its hold with it, so the
    // callback takes a hold of its own when it is called. It may come after the popup has gone,
    // hence the test of self, and it runs on the popup's own token instead of that of the finished
    // press.
    m_onTegataUseSubject.Send([self = Ref(this)] {
        if (self)
            self->HoldButtons(self->confirmRestart(self->DestroyToken())).Forget();
    });
    return {};
}

Task<> ContinuePopup::confirmRestart(CancellationToken inToken)
{
    if (co_await confirmToGoOn(inToken))
        m_onPressRestartButtonSubject.Send();
}

// No choice is sent from here; the player still has to continue, restart or go home.
Task<> ContinuePopup::pressRecover(CancellationToken inToken)
{
    const auto arguments = Make<SupplyPopupArguments>();
    arguments->StartType = SupplyPopupArguments::StartSupplyType::FatigueOnly;
    arguments->CurrentPartyId = m_arguments->PartyNo;
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Supply::SUPPLY_MAIN, arguments, inToken);
}

Task<> ContinuePopup::pressHome(CancellationToken inToken)
{
    if (co_await CommonPopupManager::Instance()->Ask(SortieQuestions::BeforeGoingHome(), inToken))
        m_onPressHomeButtonSubject.Send();
}

Task<bool> ContinuePopup::confirmToGoOn(CancellationToken inToken)
{
    // Worked out once, so the story and the questions agree on it even if the party changes in
    // between.
    const bool isWounded = isSeriousInjury();
    // The exchange stands last, so the one showing per popup is used up only when the story really
    // plays; where swords cannot break, the flag stays true. A wounded party has at least one
    // member, which makes front() valid.
    if (isWounded && CurrentSortie::CanSwordsBreak() && std::exchange(m_isFirstInjuryAdv, false))
        co_await AdvManager::PlayAdv(Make<AdvInjuryWarningData>(*members().front()), inToken);
    co_return co_await CommonPopupManager::Instance()->AskAll(SortieQuestions::BeforeGoingOn(members(), isWounded),
                                                              inToken);
}

SwordBaseList ContinuePopup::members() const
{
    return CurrentSortie::Store().GetSwordsInPartyByPartyId(m_arguments->PartyNo, true);
}

// An event that does not warn gives false however badly the swords are hurt, so neither the story
// nor the questions treat the party as wounded.
bool ContinuePopup::isSeriousInjury() const
{
    return EventKind::Of(BattleData::GetEventTypeByEventId()).WarnsOfInjuryAfterBattle()
        && std::ranges::any_of(members(), [](const auto& sword) { return sword->IsSeriousInjury(); });
}

}
