/*
 * Runs the sortie selection screen from its first server request to the press that sends a party
 * off. The start fetches the reply, loads assets according to it, picks a party, opens the first
 * content and then fades in; each step relies on the results of those before it. After that the
 * scene is driven by events: the mode controller, the event view, the party panel and the tabs
 * report presses, and the handlers switch the visible root and renew the back action, music and
 * help link. m_isSceneInitialized separates the two phases, and m_currentTabEnum tells the party
 * panel's handlers whether an event or an ordinary map is meant.
 */
#include "Scripts/Scenes/QuestTop/QuestTopScene.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeController.h"
#include "Scripts/Scenes/QuestTop/Popups/AvailableRecollectionPopup.h"
#include "Scripts/Scenes/QuestTop/Popups/AvailableSwordsPopup.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/Scenes/QuestTop/QuestTopConstants.h"
#include "Scripts/Scenes/QuestTop/QuestTopEventView.h"
#include "Scripts/Scenes/QuestTop/QuestTopGuides.h"
#include "Scripts/Scenes/QuestTop/Start/SortieStart.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Sound/SceneBgmData.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(QuestTopScene, m_header, m_partyManager, m_eventView, m_sallyModeController, m_episodeGO, m_fieldGO, m_eventGO,
     m_incidentGO, m_partyGO, m_tabButton, m_orientationButtonArray)

namespace {

// The scene names are keys: setBgmData registers a track under each, and playBgm looks it up by
// the same name.
constexpr const char* PAST_QUEST_TOP = "QuestTop";
constexpr int PAST_BGM_ID = 4, PARALLEL_PAST_BGM_ID = 17;
constexpr float PARALLEL_PAST_FINISH_FADE_SECONDS = 1.5f, GROUND_FADE_SECONDS = 0.3f;

// Event counts as Past here, since the event tab has no mode of its own.
SallyMode modeOf(SallyType inType)
{
    return inType == SallyType::ParallelPast ? SallyMode::ParallelPast : SallyMode::Past;
}

// Not a full inverse of modeOf: Event becomes Past, and Past comes back as Normal. A caller that
// means the event has to name SallyType::Event itself.
SallyType typeOf(SallyMode inMode) { return inMode == SallyMode::Past ? SallyType::Normal : SallyType::ParallelPast; }

int getSelectEpisodeId(SallyMode inMode)
{
    const PlayerData& player = PlayerData::Current();
    // Each mode remembers its own era, so switching modes doesn't carry an era number over to the
    // other.
    return inMode == SallyMode::Past ? player.SelectEpisodeId : player.SelectParallelPastEpisodeId;
}

int getSelectFieldId(SallyMode inMode)
{
    const PlayerData& player = PlayerData::Current();
    return inMode == SallyMode::Past ? player.SelectFieldId : player.SelectParallelPastFieldId;
}

void setBgmData()
{
    // Has to run before the first playBgm, which finds its track by these scene names.
    MorvekSoundManager::SetSceneBgmData({PAST_QUEST_TOP, PAST_BGM_ID, false, false, false});
    MorvekSoundManager::SetSceneBgmData(
        {QuestTopConstants::PARALLEL_PAST_QUEST_TOP, PARALLEL_PAST_BGM_ID, false, false, false});
}

void playBgm(SallyMode inMode, CancellationToken inToken)
{
    const char* const scene = inMode == SallyMode::Past ? PAST_QUEST_TOP : QuestTopConstants::PARALLEL_PAST_QUEST_TOP;
    // Not awaited, so neither the start nor a tab change waits for the music to load.
    MorvekSoundManager::LoadAndPlayBgmByScene(scene, std::move(inToken)).Forget();
}

// A later return to this scene opens it on that type; going back now calls the action, if there is one.
void setBackAction(SallyType inType, bool inIsGoingToField, std::function<void()> inAction = {})
{
    // Era and map are left open, so a return falls back on the ones the player data remembers.
    MorvekHistoryManager::UpdateArguments(
        Make<QuestTopArguments>(inType, std::nullopt, std::nullopt, inIsGoingToField));
    // Earlier actions go first, so that at most one is left. Otherwise the step from the maps back
    // to the eras would still be waiting after the eras are shown.
    MorvekHistoryManager::ClearAction();
    if (inAction)
        MorvekHistoryManager::PushAction(std::move(inAction));
}

// Of the first party's leader, whichever party is selected.
void addGreeting(std::vector<Asset>& ioAssetList)
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    // The list must hold at least one party, as at(0) throws on an empty one. A party without a
    // leader gives null, and then there is no greeting.
    const Shared<SwordBaseData> leader = store.GetSwordBySerialId(store.PartyList.at(0)->LeaderSerialId());
    if (!leader)
        return;
    const std::string path =
        VoicePathUtil::GetVoicePath(VoicePathUtil::QUESTTOP, leader->SwordId, VoiceCategory::SALLY_TOP, 1);
    // An empty path means there is no voice to load. Otherwise the clip is played by the callback
    // as soon as it has loaded.
    if (!path.empty())
        ioAssetList.emplace_back(path, [](AudioClip* voice) { MorvekSoundManager::PlayVoice(voice); });
}

void addTutorial(std::vector<Asset>& ioAssetList, CancellationToken inToken)
{
    // The token is captured by value because the callback runs during the load, after this
    // function has returned. The tutorial isn't awaited, so the load can finish while it is still
    // going on.
    const auto begin = [inToken](GameObject& prefab) {
        MorvekSceneManager::Instance()
            ->GetPreFadeContents<QuestTopTutorial>(prefab)
            .InitializeTutorial(inToken)
            .Forget();
    };
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath("Tutorial/Base/QuestTopTutorial", AssetPathUtil::TypeEnum::prefab),
        begin);
}

}

// Both are defined here because the header only forward-declares the types that the members point
// to, while this file knows them in full.
QuestTopScene::QuestTopScene() = default;
QuestTopScene::~QuestTopScene() = default;

// ---- Who tells what.

void QuestTopScene::awake()
{
    AbstractScene::awake();
    // Both helpers are made before the listeners are attached, since the handlers call them.
    m_guides = Make<QuestTopGuides>(*m_sallyModeController, *m_partyManager);
    m_sortieStart = Make<SortieStart>(*m_sallyModeController, *m_eventView);

    listenToModes();
    listenToParty();
    answer(MorvekEvents::OnItemReceivedObservable(),
           [this](int flags) { onUpdateFromMissionOrRecieveBox(flags, DestroyToken()).Forget(); });
    // The Incident tab has no branch, so a press on it changes nothing.
    answer(m_tabButton->OnPressTabButtonObservable(), [this](int tab) {
        if (QuestTopTabEnum(tab) == QuestTopTabEnum::Normal)
            openEpisode();
        else if (QuestTopTabEnum(tab) == QuestTopTabEnum::Event)
            openEvent();
    });
}

void QuestTopScene::listenToModes()
{
    const QuestTopSallyModeController& modes = *m_sallyModeController;
    // Eras and maps share one check, because a guide may depend on either or on both together.
    const auto checkGuide = [this] { m_guides->CheckAndPlayGuideTutorial(DestroyToken()).Forget(); };
    answer(modes.ChangeSallyModeObservable(), &QuestTopScene::onChangeSallyMode);
    answer(modes.SelectEpisodeObservable(), checkGuide);
    answer(modes.SelectFieldObservable(), checkGuide);
    answer(modes.AvailableRecollectionObservable(), &QuestTopScene::openAvailableRecollectionPopup);
    answer(modes.AvailableSwordObservable(), &QuestTopScene::openAvailableSwordsPopup);
    // Selecting an era merely checks the guide; deciding on it is what leads on to its maps.
    answer(modes.DecideEpisodeObservable(), &QuestTopScene::openField);
    answer(modes.OpenPartyObservable(), [this] { openParty(m_sallyModeController->FieldFatigue(), {}); });
    answer(modes.OnSelectItemObservable(), &QuestTopScene::showItemExpRate);
}

void QuestTopScene::listenToParty()
{
    answer(m_eventView->OnPressOpenPartyObservable(), [this](int fatigue) {
        // Read at the moment of the press, so that the restrictions belong to the field of the
        // latest reply. Without event data the field is 0.
        const int field = m_eventApiData ? m_eventApiData->now_field : 0;
        openParty(fatigue, {true, m_eventView->GetResearchRestrictSwordIds(field), field});
    });
    answer(m_eventView->OnPressResumeObservable(), &QuestTopScene::startResearchResumeProcess);
    answer(m_partyManager->OnPressReturnButtonObservable(), &QuestTopScene::closeParty);
    answer(m_partyManager->OnPressStartQuestPartyIdObservable(), &QuestTopScene::onPressStartQuestButtonProcess);
    answer(m_partyManager->OnOrientationLinkButtonUpdate(), &QuestTopScene::setOrientationLink);
}

// ---- The start.

Task<> QuestTopScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const InputLock lock; // the tutorial and the guides begin when it goes
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);

    // Missing arguments and those of another type both give null here, and the scene then opens on
    // the type kept in the player data.
    Shared<QuestTopArguments> arguments = dynamic_cast<QuestTopArguments*>(inArguments.Get());
    if (!arguments)
        arguments = Make<QuestTopArguments>(PlayerData::Current().m_sallyType);
    // Kept before anything is loaded, because bundleLoad asks canPlayVoice, which depends on it.
    m_firstDisplaySallyType = arguments->SallyType;

    setBgmData();
    playBgm(modeOf(m_firstDisplaySallyType), token);
    m_eventGO->SetActive(false);
    m_tabButton->SetTabActive(int(QuestTopTabEnum::Incident), false);
    setOrientationLink(QuestTopPartyManager::OrientationLinkOf(modeOf(m_firstDisplaySallyType)));
    m_partyManager->InitializeData();

    // The reply comes first: it decides whether event assets are loaded, which guide is pending
    // and whether a voice may greet.
    co_await initializeSceneApi(token);
    co_await bundleLoad(token);
    co_await initializePartySelect(token);
    co_await openFirstContent(arguments, token);
    // Shown only when the reply brought an event that has a tab.
    m_tabButton->SetTabActive(int(QuestTopTabEnum::Event), m_eventApiData.has_value());

    co_await (arguments->IsParallelPastFinish ? showAfterParallelPast(token) : showSceneAnimation(token));
    m_header->SetSimpleText("");
    // openEpisode leaves the effect out during the start, so it begins here, once the scene is
    // visible.
    if (m_currentTabEnum == QuestTopTabEnum::Normal)
        m_sallyModeController->PlayAxisEffect(true);
    // Set last, so that everything opened during the start skips the ground's fade and the axis
    // effect.
    m_isSceneInitialized = true;
}

Task<> QuestTopScene::initializeSceneApi(CancellationToken inToken)
{
    // Runs at the start and again when received items concern the parties.
    const SallyApi reply = co_await SallyApiRepository::Sally(inToken);
    m_partyManager->InitializeSupplyResponse(reply.item);
    m_partyManager->InitializePresetResponse(reply.preset);
    // An event without a tab is dropped as if none were running, so later code need only test
    // m_eventApiData. A later reply without an event empties it too.
    m_eventApiData = reply.event && QuestTopEventView::HasContent() ? reply.event : decltype(reply.event)();
    if (m_isSceneInitialized)
        co_return;
    m_sallyModeController->UpdateResponseData(reply);
    m_guides->SetGuide(reply.guide);
}

Task<> QuestTopScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    m_partyManager->SetAssetLoad(assets);
    m_sortieStart->SetAssetLoad(assets);
    // Relies on initializeSceneApi having passed on the scene data and the guide already.
    if (canPlayVoice())
        addGreeting(assets);
    if (m_eventApiData)
        m_eventView->SetAssetLoad(assets);
    if (!Tutorial::IsCompletedTo(Tutorial::Step::Battle))
        addTutorial(assets, inToken);
    m_guides->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    if (m_eventApiData) {
        std::vector<Asset> eventAssets;
        // A fresh list is needed, as the first was moved into its load. Initialize comes after
        // both loads and runs even when this list is empty.
        m_eventView->SetAssetLoad(eventAssets, *m_eventApiData);
        if (!eventAssets.empty())
            co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(eventAssets), inToken);
        m_eventView->Initialize(*m_eventApiData);
    }
    co_await m_sallyModeController->LoadAssets(inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

// Nobody greets while the fox or a story is about to begin.
bool QuestTopScene::canPlayVoice() const
{
    // A story counts only on arrival in the parallel past; with scene data present but the normal
    // type shown first, the greeting may still play.
    const bool isStoryDue = m_firstDisplaySallyType == SallyType::ParallelPast && m_sallyModeController->HasSceneData();
    return !isStoryDue && !m_guides->SpeaksOnArrival(m_firstDisplaySallyType);
}

// The number is the device's, and may be that of another player's party.
Task<> QuestTopScene::initializePartySelect(CancellationToken inToken)
{
    const PartyPlace chosen = PlayerData::Current().QuestTopParty();
    // The remembered party must exist, be open and have members. If its last member has been
    // removed since, for example, the first party is chosen instead.
    const bool isUsable = std::ranges::any_of(PlayerData::Current().SwordPartyData->PartyList, [=](const auto& party) {
        return party->Place() == chosen && !party->CheckIsNotOpen() && !party->IsPartyEmpty();
    });
    return m_partyManager->InitializeParty(isUsable ? chosen : FIRST_PARTY, std::move(inToken));
}

Task<> QuestTopScene::openFirstContent(Shared<QuestTopArguments> inArguments, CancellationToken inToken)
{
    const SallyMode mode = modeOf(inArguments->SallyType);
    // An era given by the arguments wins over the remembered one of the same mode.
    const int episodeId = inArguments->EpisodeId.value_or(getSelectEpisodeId(mode));
    co_await m_sallyModeController->Initialize(mode, episodeId, inToken);

    // If the event is over, the code falls through to the branches below, where the mode is Past
    // because modeOf maps Event to it.
    if (inArguments->SallyType == SallyType::Event && m_eventApiData) { // the one of the last sortie may be over
        openEvent();
    } else if (episodeId < QuestTopConstants::ENTER_FIRST_EPISODE_ID) {
        // Nothing has been entered in this mode yet, so the eras are shown without selecting a
        // map.
        openEpisode();
    } else {
        // The era is set before the map, whose number counts within that era: map 2 means 3-2 only
        // once era 3 is selected.
        m_sallyModeController->UpdateEpisode();
        m_sallyModeController->UpdateField(inArguments->FieldId.value_or(getSelectFieldId(mode)));
        if (inArguments->IsGoingToFieldContent)
            openField();
        else
            openEpisode();
    }
}

// The map has left the screen in another colour than black.
Task<> QuestTopScene::showAfterParallelPast(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
    // Fade and entrance animations run side by side, and WhenAll waits for the slower one.
    co_await WhenAll({manager->Fade(SceneFadeType::In, inToken, PARALLEL_PAST_FINISH_FADE_SECONDS),
                      playShowHideAnimations(inToken)});
    // Only after the fade has ended, or the colour would change while it still covers the screen.
    manager->RestoreFadeColor();
}

Task<> QuestTopScene::onUpdateFromMissionOrRecieveBox(int inItemTypeFlags, CancellationToken inToken)
{
    // Items that don't concern the parties cause no request and no input lock.
    if (!AbstractParty::ConcernsParties(inItemTypeFlags))
        co_return;
    const InputLock lock;
    co_await initializeSceneApi(inToken);
    m_partyManager->UpdateScene();
}

// ---- What is shown.

void QuestTopScene::openEpisode()
{
    const SallyMode mode = m_sallyModeController->CurrentSallyMode();
    selectTab(QuestTopTabEnum::Normal);
    setParallelPastBackAction();
    updateContents(QuestTopContentEnum::Episode);
    m_sallyModeController->UpdateEpisode();
    // During the start this is skipped, and MorvekSceneStart plays the effect once the scene has
    // appeared.
    if (m_isSceneInitialized)
        m_sallyModeController->PlayAxisEffect(true);
    // The event tab has put panel, link and music on Past, so coming back from it has to restore
    // those of the controller's mode.
    followSallyMode(mode);
    // Also the way in which a step guide due on arrival gets started, since openFirstContent calls
    // this function.
    m_guides->CheckAndPlayStepGuideTutorial(DestroyToken()).Forget();
}

void QuestTopScene::openField()
{
    updateContents(QuestTopContentEnum::Field);
    // Going back leads to the eras, and openEpisode then replaces this action with its own.
    setBackAction(typeOf(m_sallyModeController->CurrentSallyMode()), true, [self = Ref(this)] { self->openEpisode(); });
}

void QuestTopScene::openEvent()
{
    selectTab(QuestTopTabEnum::Event);
    // No action is given, so going back from the event doesn't pass through the eras.
    setBackAction(SallyType::Event, false);
    updateContents(QuestTopContentEnum::Event);
    // Events use the panel, link and music of the past. The controller's own mode isn't changed.
    followSallyMode(SallyMode::Past);
}

void QuestTopScene::openParty(int inFatigue, QuestTopPartyManager::EventRules inEventRules)
{
    // The panel gets its fatigue, experience rate and event rules before it becomes visible.
    m_partyManager->OpenParty(inFatigue, m_sallyModeController->SallyExpRate(), std::move(inEventRules));
    m_header->SetStyle(MorvekHeader::ViewTypeEnum::Simple);
    updateContents(QuestTopContentEnum::Party);
}

void QuestTopScene::closeParty()
{
    // Opening the party leaves m_currentTabEnum alone, so it still tells where the player came
    // from.
    updateContents(m_currentTabEnum == QuestTopTabEnum::Event ? QuestTopContentEnum::Event
                                                              : QuestTopContentEnum::Field);
    m_header->SetStyle(MorvekHeader::ViewTypeEnum::Main);
    m_header->SetSimpleText("");
}

void QuestTopScene::selectTab(QuestTopTabEnum inTab)
{
    m_currentTabEnum = inTab;
    // Without notification, since a notified change would call openEpisode or openEvent again, and
    // those call this function.
    m_tabButton->SetSelectedStatusWithoutNotify(int(inTab));
    m_eventView->ShowGround(inTab == QuestTopTabEnum::Event, m_isSceneInitialized ? GROUND_FADE_SECONDS : 0);
}

void QuestTopScene::updateContents(QuestTopContentEnum inContent)
{
    // The roots must stand in the order of QuestTopContentEnum, because the counter is compared
    // with it: Event is 2, and m_eventGO is the third entry. Exactly one root ends up active.
    for (int content = 0; const Ref<GameObject>& root : {m_episodeGO, m_fieldGO, m_eventGO, m_incidentGO, m_partyGO})
        root->SetActive(QuestTopContentEnum(content++) == inContent);
    m_tabButton->GetGameObject().SetActive(inContent != QuestTopContentEnum::Party); // that takes all the room
}

void QuestTopScene::onChangeSallyMode(SallyMode inMode)
{
    followSallyMode(inMode);
    // The way back differs between the modes, so it is set anew on each change.
    setParallelPastBackAction();
    if (m_isSceneInitialized) // the scene may yet open on something else than the eras, at which the guides point
        m_guides->CheckAndPlayStepGuideTutorial(DestroyToken()).Forget();
}

void QuestTopScene::followSallyMode(SallyMode inMode)
{
    m_partyManager->ChangeSallyMode(inMode);
    setOrientationLink(QuestTopPartyManager::OrientationLinkOf(inMode));
    playBgm(inMode, DestroyToken());
}

void QuestTopScene::setParallelPastBackAction()
{
    // From the parallel past, going back first returns to the past through the controller. In the
    // past there is no action to run first.
    if (m_sallyModeController->CurrentSallyMode() == SallyMode::ParallelPast)
        setBackAction(SallyType::ParallelPast, true, [modes = m_sallyModeController] { modes->GoToPast(); });
    else
        setBackAction(SallyType::Normal, true);
}

void QuestTopScene::setOrientationLink(const std::string& inLink)
{
    for (const Ref<MorvekOrientationButton>& button : m_orientationButtonArray)
        button->SetLink(inLink);
}

// ---- What is pressed.

void QuestTopScene::showItemExpRate(const std::pair<int, bool>& inChoice)
{
    const auto& [itemId, isUsed] = inChoice;
    // The item's own value counts only when it is really used. For an id of 12, {12, true} gives
    // that item's value, while {12, false} and {0, true} give the usual rate.
    const ConsumableMaster* const item = itemId > 0 && isUsed ? ConsumableMasterTable::GetData(itemId) : nullptr;
    m_partyManager->SetExpRate(item ? item->Value : m_sallyModeController->SallyExpRate());
}

Task<> QuestTopScene::onPressStartQuestButtonProcess(PartyPlace inParty, CancellationToken inToken)
{
    // The open tab decides, as the panel reports just the party and not what it was opened for.
    return m_currentTabEnum == QuestTopTabEnum::Event ? m_sortieStart->StartEventQuest(inParty, std::move(inToken))
                                                      : m_sortieStart->StartQuest(inParty, std::move(inToken));
}

Task<> QuestTopScene::startResearchResumeProcess(CancellationToken inToken)
{
    std::vector<Task<>> resumes;
    // Loops over a copy, so that a resume which changes the party list can't invalidate the
    // iteration.
    for (const Shared<PartyBaseData>& party : std::vector(PlayerData::Current().SwordPartyData->PartyList)) {
        if (party->CheckIsPartyStatusQuest())
            resumes.push_back(m_sortieStart->ResumeResearch(party->Place(), inToken));
    }
    // The resumes are awaited together rather than one after another.
    return WhenAll(std::move(resumes));
}

Task<> QuestTopScene::openAvailableSwordsPopup(CancellationToken inToken)
{
    const auto arguments =
        Make<AvailableSwordsPopup::Arguments>(m_sallyModeController->EpisodeId(), m_sallyModeController->FieldId());
    co_await PopupManager::Instance()->Create(PopupInfoConstants::AvailableSwords::AVAILABLE_SWORDS, arguments,
                                              inToken);
}

Task<> QuestTopScene::openAvailableRecollectionPopup(CancellationToken inToken)
{
    // The reply is kept for later presses. If the request throws, nothing is stored, and the next
    // press asks again.
    if (!m_memoryApiData)
        m_memoryApiData = co_await SallyApiRepository::Memory(inToken);
    const auto arguments = Make<AvailableRecollectionPopup::Arguments>(
        m_sallyModeController->EpisodeId(), m_sallyModeController->FieldId(), m_memoryApiData->scene);
    co_await PopupManager::Instance()->Create(PopupInfoConstants::AvailableRecollection::AVAILABLE_RECOLLECTION,
                                              arguments, inToken);
}

}
