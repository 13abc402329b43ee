/*
 * Runs sparring from the choice of an opponent to the bout and back. The opening asks the server,
 * loads what the reply calls for, sets up the views and connects their events; from then on
 * presses move between the three pages. The chosen row is kept in m_currentSelectedEnemyId, which
 * the fight and the check after a new reply both read. After a bout, or when items arrive that
 * concern parties, refresh asks the server again and redraws the list.
 */
#include "Scripts/Scenes/Practice/PracticeScene.h"

#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Api/Repository/Castle/PracticeApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/Scenes/Practice/PracticeBattleManager.h"
#include "Scripts/Scenes/Practice/PracticeOpponentInfo.h"
#include "Scripts/Scenes/Practice/PracticeSelectOpponent.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(PracticePartyManager)
VIEW(PracticeScene, m_header, m_partyManager, m_selectOpponent, m_opponentInfo, m_battleManager, m_messageToggle,
     m_startGO, m_opponentInfoGO, m_partyGO)

namespace Terms = LocalizationKeys::SCENE::PRACTICE;

static constexpr AbstractOutingParty::BurnoutTerms BURNOUT_TERMS {
    Terms::START_QUEST_POPUP_TITLE, Terms::START_QUEST_BURNOUT_BEFORE, Terms::START_QUEST_BURNOUT_BEFORE_WARNING,
    Terms::START_QUEST_BURNOUT, Terms::START_QUEST_BURNOUT_WARNING};

std::string PracticePartyManager::getDefaultOrientationLink() const { return LinkParams::QuestTop::Practice; }

// ---- Opening.

Task<> PracticeScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    // Comes before the request, whose reply hands supplies and presets to the same manager.
    m_partyManager->InitializeData();
    co_await initializeSceneApi(token);
    // Needs the reply: the list of opponents names the faces to load.
    co_await bundleLoad(token);

    m_selectOpponent->Initialize();
    // Draws the rows, which needs both the loaded marks and the thumbnails that Initialize has
    // just built.
    m_selectOpponent->UpdateSelectOpponent();
    m_opponentInfo->Initialize();
    co_await m_battleManager->Initialize(token);
    initializeMessageToggle();
    co_await initializePartySelect(token);
    // Row, return and start presses are answered only from here on, when the party and the battle
    // manager are ready.
    connectViews();
    updateContents(PracticeContentEnum::Start);
    co_await showSceneAnimation(token);
    if (m_guide)
        co_await MessageFoxManager::Instance()->PlayGuide(*m_guide, token);
}

Task<> PracticeScene::initializeSceneApi(CancellationToken inToken)
{
    // Used by the opening and by refresh alike, so whatever is set here is replaced with each
    // reply.
    const PracticeApi reply = co_await PracticeApiRepository::Practice(inToken);
    m_partyManager->InitializeSupplyResponse(reply.item);
    m_partyManager->InitializePresetResponse(reply.preset);
    m_selectOpponent->InitializeOpponentResponse(reply.summary);
    m_guide = reply.guide;
}

Task<> PracticeScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    m_partyManager->SetAssetLoad(assets);
    m_opponentInfo->SetAssetLoad(assets);
    m_selectOpponent->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // The base class loads its own share after the views' assets have arrived.
    co_await AbstractScene::bundleLoad(inToken);
}

void PracticeScene::connectViews()
{
    answer(m_selectOpponent->OnPressSelectOpponentObservable(), &PracticeScene::onPressSelectOpponent);
    answer(m_opponentInfo->OnPressSelectOpponentObservable(), [this] {
        updateContents(PracticeContentEnum::Party);
        m_partyManager->OpenParty();
    });
    // Return leads one page back, to the opponent's party, not to the list.
    answer(m_partyManager->OnPressReturnButtonObservable(),
           [this] { updateContents(PracticeContentEnum::OpponentInfo); });
    answer(m_partyManager->OnPressStartButtonObservable(), &PracticeScene::startPractice);
    // The caches are kept until the fade before the battle has ended.
    answer(m_battleManager->PreBattleFadeOutEndedObservable(), [this] { m_partyManager->ReleaseResourceCaches(); });
    answer(MorvekEvents::OnItemReceivedObservable(), &PracticeScene::onUpdateFromMissionOrRecieveBox);
    m_header->OrientationButton().SetLink(LinkParams::QuestTop::Practice);
}

// The stored flag is true while the comments are shown.
void PracticeScene::initializeMessageToggle()
{
    const bool isShown = SaveUtill::GetBoolean(PlayerPrefsKeyData::PRACTICE_MESSAGE_FLAG, false);
    // The toggle is the reverse of the stored flag. With nothing stored, isShown is false: the
    // toggle stands on and the comments are hidden. Switching it off stores true and shows them.
    m_messageToggle->SetOnWithoutNotify(!isShown);
    m_selectOpponent->SetMessageVisable(isShown);
    answer(m_messageToggle->Changed(), [this](bool isHidden) {
        SaveUtill::SetBoolean(PlayerPrefsKeyData::PRACTICE_MESSAGE_FLAG, !isHidden);
        m_selectOpponent->SetMessageVisable(!isHidden);
    });
}

Task<> PracticeScene::initializePartySelect(CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    const bool isEmpty = player.SwordPartyData->GetParty(player.PracticeParty()).IsPartyEmpty();
    // If the party last used for practice is empty, the first one is opened instead.
    return m_partyManager->InitializeParty(isEmpty ? FIRST_PARTY : player.PracticeParty(), std::move(inToken));
}

// ---- Asking again.

Task<> PracticeScene::refresh(CancellationToken inToken)
{
    // Lives in the coroutine's frame, so input stays locked over both waits and is freed however
    // the coroutine ends.
    const InputLock lock;
    co_await initializeSceneApi(inToken);
    std::vector<Asset> assets;
    // Only the list needs new assets; those of the party and the opponent's page were loaded at
    // the opening.
    m_selectOpponent->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    m_selectOpponent->UpdateSelectOpponent();
}

Task<> PracticeScene::onUpdateFromMissionOrRecieveBox(int inItemTypeFlags, CancellationToken inToken)
{
    if (!AbstractParty::ConcernsParties(inItemTypeFlags))
        co_return;
    // Copied before refresh replaces the list. If no row was ever chosen, the row is -1 and the
    // identity is empty both times, so the player stays where they are.
    const std::string chosen = m_selectOpponent->IdentityAt(m_currentSelectedEnemyId);
    co_await refresh(inToken);
    m_partyManager->UpdateScene();
    // A new day has brought others: the player must not fight one whose party wasn't shown.
    if (m_selectOpponent->IdentityAt(m_currentSelectedEnemyId) != chosen)
        returnToList();
}

void PracticeScene::returnToList()
{
    // Relies on Back removing one action each time. The one pushed by onPressSelectOpponent is
    // among them, so no stale step back remains for the next opponent.
    while (MorvekHistoryManager::HasAction()) // what lies over the party closes
        MorvekHistoryManager::Back(MorvekScene::Practice);
    // Needed even after the loop, which does nothing when the history is empty.
    updateContents(PracticeContentEnum::Start);
}

// ---- The pages.

void PracticeScene::updateContents(PracticeContentEnum inContent)
{
    using enum PracticeContentEnum;
    // All three are compared with the same value, so exactly one page is on.
    m_startGO->SetActive(inContent == Start);
    m_opponentInfoGO->SetActive(inContent == OpponentInfo);
    m_partyGO->SetActive(inContent == Party);
    m_header->SetStyle(inContent == Start ? MorvekHeader::ViewTypeEnum::Main : MorvekHeader::ViewTypeEnum::Simple);
    // Set for each page, so the opponent's title doesn't linger over the party.
    m_header->SetSimpleText(inContent == OpponentInfo ? Terms::ENEMY_TITLE.Text() : "");
}

Task<> PracticeScene::onPressSelectOpponent(int inRow, CancellationToken inToken)
{
    const InputLock lock;
    // Kept for startPractice and for the identity check; it isn't reset when the player goes back
    // to the list.
    m_currentSelectedEnemyId = inRow;
    co_await m_opponentInfo->SetOpponent(inRow, m_selectOpponent->Opponent(inRow), inToken);
    updateContents(PracticeContentEnum::OpponentInfo);
    // Pushed only once the page shows, so a failed load leaves no step back behind. The history
    // may outlive the scene, hence the check of the captured Ref.
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->updateContents(PracticeContentEnum::Start);
    });
}

Task<> PracticeScene::startPractice(PartyPlace inParty, CancellationToken inToken)
{
    // Refusing leaves the party page as it is, with nothing sent.
    if (!co_await AbstractOutingParty::AskAboutBurnout(inParty, BURNOUT_TERMS, inToken))
        co_return;
    // Ends with the coroutine, so after the list below has been refreshed, and also if the fight
    // throws.
    const FadeInScope light(inToken);
    co_await m_battleManager->Fight(inParty, m_currentSelectedEnemyId, inToken);
    returnToList();
    m_header->UpdateHeaderContents();
    // The new reply brings the rank of this bout, which puts a mark on the row and takes its
    // button away.
    co_await refresh(inToken);
}

}
