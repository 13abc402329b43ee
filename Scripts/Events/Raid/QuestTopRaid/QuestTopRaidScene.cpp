/*
 * Runs the raid's top screen from loading to the start of a sortie. The start fetches the raid's
 * state, loads the bundles that depend on it, sets up the buttons, the party list and the log,
 * then plays the opening and the fox's guides. Pressing a line brings up its squads, pressing a
 * squad opens the party list, and the start button sends line, squad and party to the server.
 * m_isMoving keeps one transition from starting during another, and Pause objects rest the log
 * while something covers the screen or a request runs.
 */
#include "Scripts/Events/Raid/QuestTopRaid/QuestTopRaidScene.h"

#include "Engine/Core/Numbers.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Earlier/Formation/FormationReplaceManager.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidBattlefront.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidTimeOfDayCommon.h"
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidEnemySquadButton.h"
#include "Scripts/Events/Raid/QuestTopRaid/RaidTegataContent.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/TextInfoData.h"
#include "Scripts/Scenes/Events/EventSallyData.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(QuestTopRaidScene, m_uiSettings, m_formationReplaceManager, m_partyScrollController, m_raidLogController,
     m_tegataContent, m_3dRootGO, m_defenseLineButtonArray, m_raidEnemySquadButtonArray, m_enemySquadRootGO,
     m_partyCloseButton, m_returnButton, m_questStartButton, m_backButton, m_eye, m_backArrow, m_tipsButton,
     m_headerText, m_headerCanvasGroup, m_uiCanvasGroup, m_chosenLineY)

namespace {

using Guide = TextInfoData::FoxGuideSituation;

constexpr float INTERFACE_FADE_SECONDS = 0.5f;
}

// ---- The start.

Task<> QuestTopRaidScene::MorvekSceneStart(Shared<SceneArguments>)
{
    if (EventMasterTable::GetEventQuestType() != EventConst::RAID_TYPE) // it has ended since
        co_return leaveFor(MorvekScene::Home);
    const CancellationToken token = DestroyToken();
    m_formationReplaceManager->Initialize();
    m_eventSettings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForRaid>();
    {
        // Held to the end of this block, so input stays locked through loading, the fade and the
        // opening, and is free again when the fox speaks.
        const InputLock lock;
        // The reply has to come first: bundleLoad picks the battlefront by its time and builds it
        // from its fields. The setup after that needs the loaded prefabs, such as the thumbnail
        // for the squad buttons.
        co_await initializeSceneApi(token);
        co_await bundleLoad(token);
        initializePasses();
        initializeParty();
        initializeDefenseLineButtons();
        initializeEnemySquadButtons();
        m_raidLogController->Initialize(m_sallyRaidApi.report.value_or(), m_sallyRaidApi.progress_code);
        answer(m_raidLogController->RaidCurrentInfoUpdateObservable(), [this](const SallyRaidCurrentInfo& info) {
            // A poll changes only the progress shown. A line whose field is not in the answer
            // keeps its old figure.
            for (const Ref<RaidDefenseLineButton>& line : m_defenseLineButtonArray) {
                if (const auto* const field = info.field.Find(line->FieldId))
                    line->SetProgress(field->percent);
            }
        });
        answer(m_backButton, &QuestTopRaidScene::pressBack);
        answer(m_returnButton, [this] { leaveFor(MorvekScene::Home); });
        m_tipsButton->SetLink(std::string(LinkParams::Events::Raid));
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
        co_await playOpening(token);
    }
    for (const Guide situation : {Guide::RaidReturnHome, Guide::RaidShowTips, Guide::RaidMainScene})
        co_await playMessageFox(int(situation), token);

    // What has changed while the fox spoke is told now.
    if (m_raidLogController->IsDataModified() && !m_isSceneExiting)
        co_await showDataChangedPopup(token);
    // Subscribed only after the guides, so the popup cannot break into them. A change that came
    // earlier is caught by the flag tested above.
    answer(m_raidLogController->DataModifiedObservable(), &QuestTopRaidScene::showDataChangedPopup);
    answer(m_tegataContent->OnOpenedStartQuestVerifyPopupObservable(),
           [this](CancellationToken inner) { return playMessageFox(int(Guide::DefensiveBattleSupport), inner); });
}

Task<> QuestTopRaidScene::initializeSceneApi(CancellationToken inToken)
{
    m_sallyRaidApi = co_await SallyApiRepository::RaidMain(inToken);
    m_formationReplaceManager->UpdateDataPartyList(
        m_sallyRaidApi.party, m_sallyRaidApi.sword, m_sallyRaidApi.equip,
        m_sallyRaidApi.equip_type_list.value_or(OrderedMap<int, std::vector<REquipTypeList>>()));
}

Task<> QuestTopRaidScene::bundleLoad(CancellationToken inToken)
{
    using Type = AssetPathUtil::TypeEnum;
    // Each part adds its own needs to one list, so that they are loaded together.
    std::vector<Asset> assets;
    m_tegataContent->SetAssetLoad(assets, {});
    m_raidLogController->SetAssetLoad(assets);
    m_march->SetAssetLoad(assets);
    assets.emplace_back(RaidTimeOfDayCommon::GetServerPlanesPath());
    // The battlefront is made as soon as its prefab arrives, under the 3D root. Its circle
    // controller is kept in m_circles, which the line buttons' handlers use without a test, so
    // they may not be pressed before this load is over.
    assets.emplace_back(RaidTimeOfDayCommon::Get3DPrefabPath(m_sallyRaidApi.time), [this](GameObject& prefab) {
        m_circles = RaidBattlefront::Make(prefab, *m_3dRootGO, m_sallyRaidApi.field)
                        .GetComponent<RaidCircleSelectionController>();
    });
    m_formationReplaceManager->SetAssetLoad(assets);
    CommonPopupManager::Instance()->SetAssetLoadForEvent(assets, AssetPathUtil::EventView("Common/CommonPopupRaid"));
    assets.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath("UI/Scrollview/SwordThumbnail/SwordThumbnailContent", Type::prefab),
        m_thumbnailPrefab);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    // A second round, because these parts are asked of the manager only once the first round has
    // brought its prefabs. InitializeSetting follows when both are there.
    std::vector<Asset> parts;
    m_formationReplaceManager->SetAssetLoadFromPrefabs(parts);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(parts), inToken);
    m_formationReplaceManager->InitializeSetting();
    co_await loadEnemyIcons(inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

Task<> QuestTopRaidScene::loadEnemyIcons(CancellationToken inToken) const
{
    // The icons are sword ids written as text; one that is not a number becomes 0. The list is
    // moved into the download's task, which is handed on as it is, so nothing refers to this local
    // after the return.
    std::vector<int> swordIds;
    for (const auto& squad : m_eventSettings.enemy_party_info) {
        for (const auto& [type, enemy] : squad.enemies)
            swordIds.push_back(ToNumber<int>(enemy.icon).value_or(0));
    }
    return SwordIconDownloadManager::Instance()->LoadSwordIconProcess(std::move(swordIds), std::move(inToken));
}

void QuestTopRaidScene::initializePasses()
{
    // The path is set on a shared manager and would outlast the scene if onDestroy did not take it
    // back.
    PurchaseConfirmPopupManager::Instance()->SetOverridePurchaseConfirmPopupPath(
        AssetPathUtil::EventView("Kakin/PurchaseConfirmPopupRaid"));
    m_tegataContent->SetSupportItemId(m_eventSettings.support_item_id);
    m_tegataContent->Initialize(m_sallyRaidApi.cost.value_or());
    answer(m_tegataContent->OpenClosePopupObservable(), [this](bool isOpened) {
        // Popups are counted because one may open over another: after two openings and one closing
        // the count is 1 and the log still rests. The new Pause is made before the old one is
        // released, so the log does not wake in between.
        m_openPopups += isOpened ? 1 : -1;
        m_popupPause = m_openPopups > 0 ? Make<RaidLogController::Pause>(*m_raidLogController) : nullptr;
    });
}

void QuestTopRaidScene::initializeParty()
{
    m_partyStatusChecker = Make<EventRaidPartyStatusChecker>(*m_partyScrollController);
    m_partyScrollController->IsSelectPartySally().Subscribe(
        *this, [this](bool canGo) { m_questStartButton->SetInteractable(canGo); });
    answer(m_partyCloseButton, [this] { m_partyScrollController->Hide(); });
    // Closing the list only starts its scroll. The pause taken when a squad was pressed ends here,
    // once the scroll is over and the list is really hidden; a scroll that ends with the list
    // shown keeps it.
    answer(m_partyScrollController->PartyViewScrollOnCompleteObservable(), [this] {
        if (!m_partyScrollController->IsShown())
            m_partyPause = nullptr;
    });
    answer(m_questStartButton, &QuestTopRaidScene::pressStart);
}

void QuestTopRaidScene::initializeDefenseLineButtons()
{
    const RaidQuestTopUISettings::Lists& looks = m_uiSettings->settings;
    for (size_t i = 0; i < m_defenseLineButtonArray.size(); ++i) {
        const Ref<RaidDefenseLineButton> line = m_defenseLineButtonArray[i];
        // Fields are keyed from 1 and buttons from 0, so button 0 takes field 1. A button without
        // a field is hidden and gets neither data nor handlers.
        const ControllerRaid::RField* const field = m_sallyRaidApi.field.Find(int(i + 1));
        line->GetGameObject().SetActive(field != nullptr);
        if (!field)
            continue;
        const EventFieldMaster* const row = EventFieldMasterTable::GetData(field->field_id);
        // Progress counts from 1 and the colours from 0. With three colours, progress 2 takes
        // index 1, while 0 is raised to 1 and 5 lowered to 3, so an unexpected value still finds a
        // colour. The settings must hold at least one.
        const int status = std::clamp(int(field->progress), 1, int(looks.defenseLineColorSettings.size()));
        line->Initialize(row ? std::string(row->Name) : "", *field, m_eventSettings.ProgressStatus(),
                         DefenseLineType(i), looks.defenseLineColorSettings[size_t(status - 1)],
                         looks.defenseLineButtonSettings);
        // The same button chooses the line and, once it is chosen, leaves it again.
        answer(line->ButtonOnClickObservable(), [this, line](CancellationToken token) {
            return m_currentButton ? leaveLine(token) : chooseLine(line, token);
        });
        answer(line->OnMouseEnterAsObservable(), [this](const RaidDefenseLineButton::MouseArgs& pointed) {
            m_circles->ActivateCircle(pointed.DefenseLineType, pointed.DefenseLineStatus);
        });
        answer(line->OnMouseExitAsObservable(), [this] { m_circles->ResetCirclesToDefault(); });
    }
}

void QuestTopRaidScene::initializeEnemySquadButtons()
{
    m_enemySquadRootGO->SetActive(false);
    for (const Ref<RaidEnemySquadButton>& squad : m_raidEnemySquadButtonArray) {
        squad->Initialize(*m_thumbnailPrefab, m_uiSettings->settings.enemySquadButtonSettings);
        // The layer is read at the press and not here, because setupEnemySquadButtons gives it to
        // the button only when a line is chosen. startQuest sends it later.
        answer(squad->ButtonOnClickObservable(), [this, squad] {
            m_selectedLayerId = squad->LayerNum;
            m_partyScrollController->Show(m_partyStatusChecker);
            m_partyPause = Make<RaidLogController::Pause>(*m_raidLogController);
        });
    }
}

Task<> QuestTopRaidScene::playOpening(CancellationToken inToken)
{
    setHeader(true);
    m_headerCanvasGroup->SetAlpha(0);
    const Shared<Sequence> opening = Tweens::MakeSequence();
    opening->Insert(0, fadeHeader(1));
    // Everything is inserted at time 0. The place, 1 for the first line, is what sets the lines
    // apart, by the settings' delay for each place.
    for (int place = 1; const Ref<RaidDefenseLineButton>& line : m_defenseLineButtonArray)
        opening->Insert(0, line->FadeIn(place++));
    co_await opening->Wait(inToken);
    // Until now neither the lines nor the hiding of the interface could be used; pressBack tests
    // m_isOpeningOver for the latter.
    setLinesInteractable(true);
    m_isOpeningOver = true;
}

// ---- The guides.

Task<> QuestTopRaidScene::playMessageFox(int inSituation, CancellationToken inToken)
{
    // Goes through a copy, as other handlers run during the waits and a second guide may erase
    // from the list meanwhile.
    for (const RInfoForGuide& info : std::vector(m_sallyRaidApi.info)) {
        if (info.situation != inSituation)
            continue;
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(info.file_name), inToken);
        // Taken after the fox has spoken and held to the end of this pass, so it covers the server
        // call and the tips page too.
        const auto pause = Make<RaidLogController::Pause>(*m_raidLogController);
        co_await GuideApiRepository::Update(PlayerData::Current().EventId, info.situation, info.guide_flg, inToken);
        if (inSituation == int(Guide::RaidReturnHome))
            leaveFor(MorvekScene::Home);
        else if (inSituation == int(Guide::RaidShowTips))
            co_await openTips(inToken);
    }
    // A guide plays once in this scene: the support guide is asked for at each opening of its
    // popup and finds nothing the second time.
    std::erase_if(m_sallyRaidApi.info, [=](const auto& info) { return info.situation == inSituation; });
}

Task<> QuestTopRaidScene::openTips(CancellationToken inToken)
{
    const Ref<AbstractPopup> page =
        co_await WebViewPopupManager::ShowOrientationPopupWithLink(std::string(LinkParams::Events::Raid), inToken);
    // Lasts until the page is closed, which also keeps the caller's pause. Without a page there is
    // nothing to wait for.
    if (page)
        co_await page->OnClosedObservable().Next(inToken);
}

// ---- A line and its squads.

Task<> QuestTopRaidScene::chooseLine(Ref<RaidDefenseLineButton> inLine, CancellationToken inToken)
{
    // A press during another transition is dropped. The flag is set before the first wait, so two
    // presses cannot both get through.
    if (m_isMoving)
        co_return;
    m_isMoving = true;
    awaitGoingBack();
    MorvekSoundManager::PlaySelectionSe();
    // Kept before the line moves, for leaveLine to bring it back to the same height.
    m_currentButtonStartY = inLine->GetRectTransform().AnchoredPosition().y;
    m_circles->ToggleCircleSelected(true);
    m_backButton->SetInteractable(false);
    setLinesInteractable(false);
    m_enemySquadRootGO->SetActive(true);
    setupEnemySquadButtons(*inLine);

    // First the header and the other lines fade out together. The header's text changes while it
    // cannot be seen, then the chosen line moves to its place, and last the new header and the
    // squads fade in side by side. The callback must stay between the two header fades, or the
    // text would change in view.
    const Shared<Sequence> way = Tweens::MakeSequence();
    way->Insert(0, fadeHeader(0));
    for (const Ref<RaidDefenseLineButton>& line : m_defenseLineButtonArray) {
        if (line != inLine)
            way->Insert(0, line->FadeOut());
    }
    way->AppendCallback([this] { setHeader(false); });
    way->Append(inLine->TweenY(m_chosenLineY));
    way->Append(fadeHeader(1));
    for (int place = 1; const Ref<RaidEnemySquadButton>& squad : m_raidEnemySquadButtonArray)
        way->Join(squad->FadeIn(place++));
    co_await way->Wait(inToken);

    m_isMoving = false;
    // When the scene is being left, the buttons stay disabled and no line becomes the current one.
    if (m_isSceneExiting)
        co_return;
    // Only now does the line count as chosen, so that a press on it means going back. The other
    // lines stay disabled until leaveLine has finished.
    setCurrentButton(inLine);
    m_backButton->SetInteractable(true);
    inLine->ToggleBackArrow(true);
    inLine->ToggleInteractable(true);
}

void QuestTopRaidScene::setupEnemySquadButtons(const RaidDefenseLineButton& inLine)
{
    // Searched by field id, since the button does not hold the map's key. The result is used
    // untested: the buttons were set up from this same map, so its fields must stay in it as long
    // as the scene lives.
    const auto line = std::ranges::find_if(m_sallyRaidApi.field,
                                           [&](const auto& one) { return one.second.field_id == inLine.FieldId; });
    const ControllerRaid::RField& field = line->second;
    for (size_t i = 0; i < m_raidEnemySquadButtonArray.size(); ++i) {
        const bool isThere = i < field.layer_list.size();
        m_raidEnemySquadButtonArray[i]->GetGameObject().SetActive(isThere);
        if (!isThere)
            continue;
        // Layers are shown in reverse: with the list 1, 2, 3 the first button gets 3 and the last
        // gets 1. Buttons beyond the list are hidden above.
        const int layer = field.layer_list[field.layer_list.size() - 1 - i];
        for (const auto& squad : m_eventSettings.enemy_party_info) {
            // A squad entry holds its enemies by type, and the field's own type picks the one to
            // show. Field and layer must match as well.
            const auto* const enemy = squad.enemies.Find(int(field.enemy_type));
            if (squad.field_id == field.field_id && squad.layer_id == layer && enemy)
                m_raidEnemySquadButtonArray[i]->Setup(*enemy, layer, inLine.BackgroundColor());
        }
    }
}

Task<> QuestTopRaidScene::leaveLine(CancellationToken inToken)
{
    // Reached from the chosen line's button, the back button and the history action, so the test
    // stands here and not with the callers.
    if (m_isMoving || !m_currentButton)
        co_return;
    m_isMoving = true;
    MorvekSoundManager::PlayCancelSe();
    m_currentButton->ToggleBackArrow(false);
    m_backButton->SetInteractable(false);

    // The way of chooseLine in reverse: squads and header fade out, the text changes unseen, the
    // line returns to its old height, and the other lines fade in together with the header. They
    // all get place 0, so none waits for another.
    const Shared<Sequence> way = Tweens::MakeSequence();
    way->Insert(0, fadeHeader(0));
    for (const Ref<RaidEnemySquadButton>& squad : m_raidEnemySquadButtonArray)
        way->Insert(0, squad->FadeOut());
    way->AppendCallback([this] { setHeader(true); });
    way->Append(m_currentButton->TweenY(m_currentButtonStartY));
    way->Append(fadeHeader(1));
    for (const Ref<RaidDefenseLineButton>& line : m_defenseLineButtonArray) {
        if (line != m_currentButton)
            way->Join(line->FadeIn(0));
    }
    co_await way->Wait(inToken);

    m_isMoving = false;
    if (m_isSceneExiting || !m_circles) // a restart of the game takes the battlefront away first
        co_return;
    // Cleared only after the movement, so that going back during it still meets this scene's
    // action, which then does nothing. Left in place, it would answer for a line that is no longer
    // chosen.
    MorvekHistoryManager::ClearAction(m_backActionId);
    m_enemySquadRootGO->SetActive(false);
    setCurrentButton(nullptr);
    m_circles->ToggleCircleSelected(false);
    m_backButton->SetInteractable(true);
    setLinesInteractable(true);
}

void QuestTopRaidScene::setCurrentButton(Ref<RaidDefenseLineButton> inLine)
{
    m_currentButton = inLine;
    // The two pictures tell what the back button will do: the eye hides or shows the interface,
    // the arrow leaves the line.
    m_eye->SetActive(!inLine);
    m_backArrow->SetActive(bool(inLine));
}

// Until the line has been left: while something moves, going back does nothing.
void QuestTopRaidScene::awaitGoingBack()
{
    // The action puts a new one in its place before it calls leaveLine. Thus one is still there if
    // leaveLine refuses because of a movement, and m_backActionId names the latest when leaveLine
    // clears it.
    m_backActionId = MorvekHistoryManager::PushAction([self = Ref(this)] {
        self->awaitGoingBack();
        self->leaveLine(self->DestroyToken()).Forget();
    });
}

Shared<Tween> QuestTopRaidScene::fadeHeader(float inAlpha) const
{
    const RaidQuestTopUISettings::HeaderTweenSettings& fades = m_uiSettings->settings.headerSettings;
    // The end value also picks the setting: anything above 0 is a fade in.
    return RaidQuestTopUISettings::CreateFadeTween(*m_headerCanvasGroup, inAlpha > 0 ? fades.fadeIn : fades.fadeOut,
                                                   inAlpha);
}

void QuestTopRaidScene::setHeader(bool inIsDefense)
{
    m_headerText->SetText(inIsDefense ? LocalizationKeys::EVENT::QUESTTOPRAID::DEFENSE_HEADER
                                      : LocalizationKeys::SCENE::QUESTTOPRAID::SQUAD_HEADER);
}

void QuestTopRaidScene::setLinesInteractable(bool inAreInteractable)
{
    for (const Ref<RaidDefenseLineButton>& line : m_defenseLineButtonArray)
        line->ToggleInteractable(inAreInteractable);
}

Task<> QuestTopRaidScene::pressBack(CancellationToken inToken)
{
    // During a movement leaveLine returns at once, so the press is swallowed and does not hide the
    // interface halfway through a transition.
    if (m_currentButton || m_isMoving)
        return leaveLine(std::move(inToken));
    if (m_isOpeningOver)
        toggleInterface();
    return {};
}

void QuestTopRaidScene::toggleInterface()
{
    m_isInterfaceHidden = !m_isInterfaceHidden;
    // An earlier fade may still be running towards the opposite end, and two would pull at the
    // same alpha.
    if (m_interfaceFade)
        m_interfaceFade->Kill();
    // Touches are off while the fade lasts. When it completes they come back only if the interface
    // is then shown, so a hidden one cannot be pressed.
    m_uiCanvasGroup->SetInteractable(false);
    m_uiCanvasGroup->SetBlockingTouches(false);
    const float end = m_isInterfaceHidden ? 0 : 1;
    // The time shrinks with the distance left, which keeps the speed even. Turned round at alpha
    // 0.4 while fading out, the way back to 1 takes 0.5 * 0.6 = 0.3 seconds.
    m_interfaceFade =
        Tweens::Fade(*m_uiCanvasGroup, end, INTERFACE_FADE_SECONDS * std::abs(end - m_uiCanvasGroup->Alpha()));
    m_interfaceFade->OnComplete([self = Ref(this)] {
        self->m_uiCanvasGroup->SetInteractable(!self->m_isInterfaceHidden);
        self->m_uiCanvasGroup->SetBlockingTouches(!self->m_isInterfaceHidden);
    });
}

// ---- A sortie.

Task<> QuestTopRaidScene::pressStart(CancellationToken inToken)
{
    m_march->PlaySe();
    const SwordBaseList party = m_partyScrollController->GetCurrentPartyAliveSwordList();
    // One seriously injured sword is enough to ask, and a no ends the start here. The pass check
    // comes after, and nothing is sent to the server until both have agreed.
    if (std::ranges::any_of(party, [](const auto& sword) { return sword->IsSeriousInjury(); })) {
        const CommonPopupData question("", LocalizationKeys::EVENT::COMMON::START_QUEST_INJURY_NOT_DESTROY,
                                       CommonPopupType::YesNo);
        if (!co_await CommonPopupManager::Instance()->Ask(question, inToken))
            co_return;
    }
    if (co_await m_tegataContent->StartQuestVerify(inToken))
        co_await startQuest(inToken);
}

Task<> QuestTopRaidScene::startQuest(CancellationToken inToken)
{
    // The lock and the pause last until this task ends, through the request and the march, so
    // neither a second start nor a new poll gets in between.
    const InputLock lock;
    const auto pause = Make<RaidLogController::Pause>(*m_raidLogController);
    // Needs a chosen line. That holds because the party list is opened from a squad button, and
    // squads are shown only for a line.
    const int fieldId = m_currentButton->FieldId;
    const PartyPlace party = m_partyScrollController->GetCurrentPartyId();
    // The progress code is the one received when the scene started, and is_modified in the reply
    // says that what the screen shows is out of date.
    const SallyRaidSallyApi reply =
        co_await SallyApiRepository::RaidSally(fieldId, m_selectedLayerId, party, m_sallyRaidApi.progress_code,
                                               m_tegataContent->SelectSpecialItemIdList(), inToken);
    if (reply.is_modified) {
        // Not waited for: waiting would keep the input lock of this method while the player has to
        // answer the popup. Returning releases it.
        showDataChangedPopup(inToken).Forget();
        co_return;
    }
    // From here on the sortie has begun, and a late poll could otherwise still bring up the popup
    // about changed data over the march.
    m_raidLogController->StopLogProcess();
    const auto sortie = Make<EventSallyData>();
    sortie->SetSallyParams(fieldId, reply);
    sortie->CreatePartyForSally();
    const auto event = Make<RaidData>();
    event->SetEventStartParameter(reply);
    const Shared<QuestMapArguments> arguments = QuestMapChoice::FromEarlierTop(Make<QuestMapArguments>(sortie, event));
    m_questStartButton->SetInteractable(false);
    m_partyCloseButton->SetInteractable(false);
    m_partyScrollController->HideFlickArrow();
    // Set before March is called, so that the wait covers the animation and the map opens after
    // it.
    m_march->IsAnimationAwaited = true;
    co_await m_march->March({}, {}, party, inToken);
    SortieMarch::OpenQuestMap(arguments);
}

Task<> QuestTopRaidScene::showDataChangedPopup(CancellationToken inToken)
{
    // Stopped first, so no further poll can report while the message is open. Loading the same
    // scene again then fetches the raid's state afresh.
    m_raidLogController->StopLogProcess();
    co_await CommonPopupManager::Instance()->Tell("", LocalizationKeys::SCENE::QUESTTOPRAID::DATA_CHANGED_MESSAGE,
                                                  inToken);
    leaveFor(MorvekScene::QuestTopRaid);
}

void QuestTopRaidScene::leaveFor(MorvekScene inScene)
{
    // Set before anything else, because the transitions test it after their waits and then leave
    // the buttons alone.
    m_isSceneExiting = true;
    m_raidLogController->StopLogProcess();
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, {}, true);
}

Task<> QuestTopRaidScene::MorvekSceneExit(CancellationToken inToken)
{
    // Repeats what leaveFor does, since the scene can also be left by another way, as when the map
    // opens after a march.
    m_isSceneExiting = true;
    m_raidLogController->StopLogProcess();
    m_formationReplaceManager->StopSound();
    return AbstractScene::MorvekSceneExit(std::move(inToken));
}

void QuestTopRaidScene::onDestroy()
{
    // The managers are shared and outlast the scene, so what it set in them is undone here. Either
    // may already be gone when the game closes, hence the tests.
    if (const auto dialogs = CommonPopupManager::Instance())
        dialogs->UnloadAssetForEvent();
    if (const auto shop = PurchaseConfirmPopupManager::Instance())
        shop->SetOverridePurchaseConfirmPopupPath("");
}

}
