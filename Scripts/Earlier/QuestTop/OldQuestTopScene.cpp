/*
 * Runs the earlier quest top from its first request up to the quest map. The start picks an era
 * and a map, fetches the sortie record and loads assets in two rounds, because the second asks
 * objects that the first creates. The selection lives in m_selectEpisodeId and m_selectFieldId:
 * the streams of the eras and maps change it, and the information panel, the party button and the
 * normal sortie read it. The start button sends the party to that map or, while the event's top is
 * shown, to the event's field.
 */
#include "Scripts/Earlier/QuestTop/OldQuestTopScene.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/GuideUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Earlier/Formation/FormationReplaceManager.h"
#include "Scripts/Earlier/QuestTop/Eras/QuestTopEpisodeContent.h"
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopController.h"
#include "Scripts/Earlier/QuestTop/Fields/FieldContent.h"
#include "Scripts/Earlier/QuestTop/Fields/FieldInfoContent.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/Earlier/QuestTop/TutorialQuestTop.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(OldQuestTopScene, m_questStartButton, m_partySelectButton, m_partyCloseButton, m_gotoHowtoPlayButton,
     m_episodeParentGO, m_eventParentGO, m_tutorialPrefab, m_formationReplaceManager, m_partyScrollController,
     m_fieldContent, m_fieldInfoContent)

namespace {

// The tutorial is created and destroyed under this name, so both calls must use the same one.
constexpr const char* TUTORIAL_NAME = "m_tutorialPrefab";
// The one guide that the fox gives here, and the map that it is about.
constexpr int GUIDE_EPISODE_ID = 8, GUIDE_FIELD_ID = 3;

// The greeting plays from its load callback, as soon as the voice is there. A secretary without
// such a voice has an empty path and adds nothing.
void addGreeting(std::vector<Asset>& ioAssetList)
{
    const std::string path = VoicePathUtil::GetVoicePath(VoicePathUtil::QUESTTOP, PlayerData::Current().secretary,
                                                         VoiceCategory::SALLY_TOP, 1);
    if (!path.empty())
        ioAssetList.emplace_back(path, [](AudioClip* voice) { MorvekSoundManager::PlayVoice(voice); });
}

}

// ---- The start.

Task<> OldQuestTopScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    // Done before the request, since a guide that is due replaces the choice once the reply is in.
    // Arguments of another type, or none, become null here.
    selectFirst(dynamic_cast<const QuestTopArguments*>(inArguments.Get()));
    m_formationReplaceManager->Initialize();
    {
        // Input stays locked while data and buttons are incomplete. The block ends before the
        // tutorial, which waits for the player's own taps.
        const InputLock lock;
        co_await initializeSceneApi(token);
        co_await bundleLoad(token);
        listenToButtons();
    }
    co_await showSceneAnimation(token);
    if (m_tutorialPrefab)
        co_await playTutorial(token);
    if (isGuideDue())
        co_await playMessageFox(token);
}

void OldQuestTopScene::selectFirst(const QuestTopArguments* inArguments)
{
    const PlayerData& player = PlayerData::Current();
    // A wanted number wins over the last one, and the result is at least 1: nothing wanted and a
    // last value of 0 give 1.
    const auto choose = [](std::optional<int> wanted, int last) { return std::max(wanted.value_or(last), 1); };
    m_selectEpisodeId = choose(inArguments ? inArguments->EpisodeId : std::nullopt, player.SelectEpisodeId);
    m_selectFieldId = choose(inArguments ? inArguments->FieldId : std::nullopt, player.SelectFieldId);
    // With arguments only their type counts. The player's last choice decides when there are none.
    m_isEventFirst = inArguments ? inArguments->SallyType == SallyType::Event : player.IsSelectEventSally();
}

Task<> OldQuestTopScene::initializeSceneApi(CancellationToken inToken)
{
    m_sallyApi = co_await SallyApiRepository::Sally(inToken);
    m_formationReplaceManager->UpdateDataPartyList(
        m_sallyApi.party, m_sallyApi.sword, m_sallyApi.equip,
        m_sallyApi.equip_type_list.value_or(OrderedMap<int, std::vector<REquipTypeList>>()));
    // The fox speaks about one particular map, so that map replaces whatever selectFirst chose.
    if (isGuideDue()) {
        m_selectEpisodeId = GUIDE_EPISODE_ID;
        m_selectFieldId = GUIDE_FIELD_ID;
    }
}

// Also the condition under which playMessageFox may dereference the guide. The optional is tested
// before its category is read.
bool OldQuestTopScene::isGuideDue() const
{
    return Tutorial::IsCompletedTo(Tutorial::Step::Summary) && m_sallyApi.guide
        && m_sallyApi.guide->category == GuideCategory::QuestTopAonohara;
}

Task<> OldQuestTopScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    m_march->SetAssetLoad(assets);
    addGreeting(assets);
    CommonItemManager::Instance()->AddRewardBundles(assets, m_sallyApi.season_reward_list, SizeCategory::M);
    m_formationReplaceManager->SetAssetLoad(assets);
    // Both a running event and a top for it are needed. Otherwise the normal view is loaded and
    // m_eventController stays null, which pressStart relies on.
    const bool hasEvent = m_sallyApi.event && EventQuestTopController::HasContent();
    // The choice of prefab and the cast to EventQuestTopEpisodeContent below both follow hasEvent
    // and must stay in agreement.
    assets.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath(hasEvent ? "Quest/EventEpisodeContent" : "Quest/NormalEpisodeContent",
                                                AssetPathUtil::TypeEnum::prefab),
        [this](GameObject& prefab) {
            m_episodeContent =
                ObjectUtil::InstantiatePrefabToObject<QuestTopEpisodeContent>(prefab, *m_episodeParentGO);
        });
    m_fieldContent->SetAssetLoad(assets);
    m_fieldInfoContent->SetAssetLoad(assets);
    if (hasEvent) {
        m_eventController = &GetGameObject().AddComponent<EventQuestTopController>();
        m_eventController->SetAssetLoad(assets, *m_eventParentGO);
    }
    // The callbacks of this load create the era content and the event's objects, so nothing above
    // may use them yet.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    std::vector<Asset> parts;
    m_formationReplaceManager->SetAssetLoadFromPrefabs(parts);
    // The highest era with an open map, whatever the order: 1, 3, 2 give 3. An empty list gives 1.
    int lastOpenEra = 1;
    for (const SallyApi::REpisode& open : m_sallyApi.episode)
        lastOpenEra = std::max(lastOpenEra, open.episode_id);
    m_episodeContent->SetAssetLoad(parts, lastOpenEra);
    if (hasEvent)
        m_eventController->SetAssetLoad2(parts, *m_sallyApi.event);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(parts), inToken);

    m_formationReplaceManager->InitializeSetting();
    showEras();
    if (hasEvent) {
        // The event's top covers the eras from the outset if the player came for the event.
        // Otherwise it waits behind the banner.
        m_eventParentGO->SetActive(m_isEventFirst);
        dynamic_cast<EventQuestTopEpisodeContent&>(*m_episodeContent).InitializeEventBanner(*m_eventParentGO);
        m_eventController->Initialize(*m_sallyApi.event, *m_partyScrollController);
    }
    co_await AbstractScene::bundleLoad(inToken);
}

void OldQuestTopScene::showEras()
{
    // A report of an era makes the map content select the first open map, and showField then
    // overwrites m_selectFieldId. The wanted map is therefore put aside here and selected after
    // the subscription.
    const int firstField = m_selectFieldId;
    m_episodeContent->Initialize(m_selectEpisodeId, m_sallyApi.episode);
    m_fieldContent->Initialize(m_sallyApi.episode, m_sallyApi.powerful, m_sallyApi.season_reward_list);
    m_episodeContent->UpdateEpisodeObservable().Subscribe(*this, [this](int episodeId) {
        m_selectEpisodeId = episodeId;
        m_fieldContent->ChangeEpisode(episodeId);
        // Needed even if the map's number stays the same: going from map 1 of one era to map 1 of
        // another changes the conditions and finds.
        showField();
    });
    m_fieldContent->SelectField(firstField);
    m_fieldContent->UpdateFieldObservable().Subscribe(*this, [this](int) { showField(); });
}

void OldQuestTopScene::showField()
{
    m_selectFieldId = m_fieldContent->UpdateFieldObservable().Value();
    m_fieldInfoContent->UpdateInfo(m_selectEpisodeId, m_selectFieldId, m_sallyApi.season_reward_list,
                                   m_sallyApi.field_condition);
    // A closed map can be selected, for instance map 1 in an era without open ones. It is
    // described, but no party can be picked for it.
    const bool isOpen = SallyApi::OfField(m_sallyApi.episode, m_selectEpisodeId, m_selectFieldId) != nullptr;
    m_partySelectButton->SetInteractable(isOpen);
}

Task<> OldQuestTopScene::playTutorial(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Removes the tutorial however the coroutine is left, be it at its end or by an exception. The
    // manager is tested because it may be gone by then.
    const Finally remove([scenes] {
        if (scenes)
            scenes->DestroyPreFadeContents(TUTORIAL_NAME);
    });
    // The tutorial receives the real clicks and the end of the party list's movement, so it
    // advances with what the player does.
    co_await scenes->GetPreFadeContents<TutorialQuestTop>(*m_tutorialPrefab, TUTORIAL_NAME)
        .PlayTutorial(m_partySelectButton->Clicked(), m_questStartButton->Clicked(),
                      m_partyScrollController->PartyViewScrollOnCompleteObservable(), inToken);
}

Task<> OldQuestTopScene::playMessageFox(CancellationToken inToken)
{
    // The guide is about a map among the eras, which the event's top would cover, so it waits
    // until that is hidden.
    co_await WaitUntil([this] { return !m_eventParentGO->IsActiveSelf(); }, inToken);
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(m_sallyApi.guide->file_name),
                                                           inToken);
    // The lock starts only now, because the guide itself needs input. It is recorded after it has
    // been played, not when it begins.
    const InputLock lock;
    co_await GuideUtil::RecordGuideNumber(*m_sallyApi.guide, inToken);
}

void OldQuestTopScene::listenToButtons()
{
    // One checker is made here and kept by the handler for each opening of the list.
    answer(m_partySelectButton, [this, checker = Make<QuestTopPartyStatusChecker>(*m_partyScrollController)] {
        m_partyScrollController->Show(checker);
    });
    answer(m_partyCloseButton, [this] { m_partyScrollController->Hide(); });
    m_gotoHowtoPlayButton->SetLink(std::string(LinkParams::QuestTop::Info));
    // The start button follows the party list's own judgement of whether the current party can go.
    m_partyScrollController->IsSelectPartySally().Subscribe(
        *this, [this](bool canGo) { m_questStartButton->SetInteractable(canGo); });
    answer(m_questStartButton, &OldQuestTopScene::pressStart);
}

Task<> OldQuestTopScene::MorvekSceneExit(CancellationToken inToken)
{
    m_formationReplaceManager->StopSound();
    return AbstractScene::MorvekSceneExit(std::move(inToken));
}

// ---- A sortie.

Task<> OldQuestTopScene::pressStart(CancellationToken inToken)
{
    m_march->PlaySe();
    // Settled before the first question, so that both the warning and the kind of sortie rest on
    // the same answer. A hidden event top means a normal sortie, even while an event runs.
    const bool isEvent = m_eventController && m_eventParentGO->IsActiveSelf();
    const SwordBaseList party = m_partyScrollController->GetCurrentPartyAliveSwordList();
    // One badly injured sword among those alive is enough for the question, and a refusal ends the
    // start before anything is sent.
    if (std::ranges::any_of(party, [](const auto& sword) { return sword->IsSeriousInjury(); })) {
        const std::string warning = isEvent ? m_eventController->GetStartQuestVerifyMessage()
                                            : LocalizationKeys::SCENE::QUESTTOP::START_QUEST_INJURY.Text();
        if (!co_await CommonPopupManager::Instance()->Ask({"", warning, CommonPopupType::YesNo}, inToken))
            co_return;
    }
    if (!isEvent)
        co_await startQuest(inToken);
    else if (co_await m_eventController->StartQuestVerify(inToken))
        co_await startEventQuest(inToken);
}

Task<> OldQuestTopScene::startEventQuest(CancellationToken inToken)
{
    const InputLock lock;
    // Loaded before the panel is locked and the request made, so that the voice is at hand when
    // the march begins.
    const Ref<AudioClip> voice = co_await m_eventController->LoadStartQuestVoice(inToken);
    lockPartyPanel();
    // The task is kept because it is used twice: March gets it in untyped form, and afterwards it
    // is awaited for the arguments of the map.
    const Task<Shared<QuestMapArguments>> request = m_eventController->StartQuest(inToken);
    co_await m_march->March(Untyped(request), voice, m_partyScrollController->GetCurrentPartyId(), inToken);
    SortieMarch::OpenQuestMap(co_await request);
}

Task<> OldQuestTopScene::startQuest(CancellationToken inToken)
{
    const InputLock lock;
    // Read once, so the request and the march name the same party.
    const PartyPlace party = m_partyScrollController->GetCurrentPartyId();
    lockPartyPanel();
    // No voice is handed over here, unlike in the event's sortie.
    co_await m_march->March(Untyped(SallyApiRepository::SallySally(m_selectEpisodeId, m_selectFieldId, party, inToken)),
                            {}, party, inToken);
    // The sortie's data is put together only after the march, and its party has to be created
    // before the map's arguments are made from it.
    const auto sortie = Make<NormalSallyData>();
    sortie->CreatePartyForSally();
    SortieMarch::OpenQuestMap(QuestMapChoice::FromEarlierTop(Make<QuestMapArguments>(sortie)));
}

// Once a party marches, nothing leads back.
void OldQuestTopScene::lockPartyPanel()
{
    // The input lock ends with the coroutine that calls this, while these settings outlast it.
    m_questStartButton->SetInteractable(false);
    m_partyCloseButton->SetInteractable(false);
    m_partyScrollController->HideFlickArrow();
}

}
