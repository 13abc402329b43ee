/*
 * Shows the result of a recorded battle again. At the scene's start the JSON records are read into
 * memory and offered in a dropdown; a play button then parses the selected one, puts its party
 * into the current sortie's store, sets the event in the player's data and awaits one of two
 * result displays. Parsing and party setup come first and throw for an unusable record, so such a
 * failure only writes a message while the panel stays in view. The arrays of names and texts share
 * their index with the dropdown, and m_selected is that index.
 */
#include "Scripts/Debug/Battle/BattleResultDebugManager.h"

#include "Engine/Storage/Files.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/EncryptedReply.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Debug/Battle/EarlierResultOpener.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Events/Kofu/KofuData.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenResultHelper.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdownButton.h"

namespace Morvek {

VIEW(BattleResultDebugManager, m_panelGO, m_startButton, m_earlierButton, m_sortieButton, m_cautionText,
     m_selectJsonDataDropdown)

namespace {

constexpr int PARTY_COUNT = 5;
// Those of all records with a survey's or a series' block.
constexpr int SURVEY_EVENT_ID = 146, SERIES_EVENT_ID = 104;

// A series outranks a survey. 0 means that the battle belongs to no event, which startDebug also
// uses to choose the sally type.
int eventOf(const BattleBattleApi& inBattle)
{
    if (inBattle.allout)
        return SERIES_EVENT_ID;
    return inBattle.research ? SURVEY_EVENT_ID : 0;
}

// No record tells how its series began.
Shared<RentaisenData> endedSeries(const BattleBattleApi& inBattle)
{
    // The start gets fixed values, the same for each record; only the battle's part comes from the
    // record itself.
    SallyEventSallyApi start;
    start.allout = SallyEventSallyApi::RAllOut {.step_max = 8, .gauge = 7};
    start.allout->party_reset_item = ControllerSally::RPartyResetItem {10, 35, 0};
    start.allout->point_up_item = ControllerSally::RPointUpItem {11, 108, 1};
    start.allout->next = ControllerBattle::RNext();
    auto series = Make<RentaisenData>();
    series->SetEventStartParameter(start);
    series->SetEventBattleParameter(inBattle);
    return series;
}

}

Task<> BattleResultDebugManager::MorvekSceneStart(Shared<SceneArguments>)
{
    // Done before the first wait, so the dropdown and the buttons are settled by the time the
    // screen fades in.
    readRecords();
    GetGameObject().AddComponent<QuestMapRewardManager>();
    co_await HomeApiRepository::StartUp(DestroyToken());
    // Wraps a member function as a button's handler. Both play buttons thus go through startDebug
    // and differ only in the display that it awaits.
    const auto starts = [this](Play play) {
        return [this, play](CancellationToken token) { return startDebug(play, token); };
    };
    answer(m_startButton, starts(&BattleResultDebugManager::playPopup));
    answer(m_earlierButton, starts(&BattleResultDebugManager::playEarlierResult));
    answer(m_sortieButton, [] {
        EarlierResultOpener::Start();
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::QuestTopOld, {}, true);
    });
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST);
}

void BattleResultDebugManager::readRecords()
{
    std::vector<DropdownCategoryData> options;
    for (const std::filesystem::path& file : Files::List(JSON_DATA_PATH)) {
        if (file.extension() != ".json")
            continue;
        // Counts accepted files only, so it equals the position in both arrays: with a text file
        // between two records, these still get 0 and 1, shown as 000 and 001.
        const int index = int(options.size());
        m_jsonDataStringArray.push_back(Files::ReadText(file));
        m_jsonDataNameArray.push_back(Format("{:03} - {}", index, file.filename().native()));
        options.push_back({m_jsonDataNameArray.back(), index});
    }
    // Without records m_selected would point into empty arrays, so both play buttons are locked.
    // The sortie button needs no record and stays usable.
    if (options.empty()) {
        m_cautionText->SetText(Format("戦闘記録がありません：{}", JSON_DATA_PATH));
        m_selectJsonDataDropdown->SetActiveButton(false);
        m_startButton->SetInteractable(false);
        m_earlierButton->SetInteractable(false);
        return;
    }
    // The options are given away here; select reads the names from m_jsonDataNameArray, which
    // keeps its own copies.
    m_selectJsonDataDropdown->InitializeDropdown(std::move(options));
    answer(m_selectJsonDataDropdown, [this] { m_selectJsonDataDropdown->ShowDropdown(); });
    answer(m_selectJsonDataDropdown->SelectedObservable(), &BattleResultDebugManager::select);
    // Gives the dropdown's button the first record's name, so that a record is chosen before the
    // player touches anything.
    select(0);
}

void BattleResultDebugManager::select(int inIndex)
{
    m_selected = size_t(inIndex);
    m_selectJsonDataDropdown->SetSelectIndex(inIndex);
    m_selectJsonDataDropdown->SetButtonName(m_jsonDataNameArray.at(m_selected));
    m_cautionText->SetText({});
}

Task<> BattleResultDebugManager::startDebug(Play inPlay, CancellationToken inToken)
{
    std::shared_ptr<const BattleBattleApi> battle;
    try {
        battle = getBattleData(m_jsonDataStringArray.at(m_selected));
        setupParty(*battle);
    } catch (const std::exception& failure) {
        m_cautionText->SetText(Format("再生できません：{}", failure.what()));
        co_return;
    }
    // Both are written on each run, so a normal battle played after an event's puts EventId back
    // to 0.
    PlayerData::Current().EventId = eventOf(*battle);
    PlayerData::Current().SetSallyType(eventOf(*battle) ? SallyType::Event : SallyType::Normal);
    m_panelGO->SetActive(false);
    // Runs however the coroutine ends, by an exception too, so the panel comes back after a
    // display that failed. The reference is tested because the scene, and the panel with it, may
    // be gone by then.
    const Finally showAgain([panel = m_panelGO] {
        if (panel)
            panel->SetActive(true);
    });
    co_await (this->*inPlay)(std::move(battle), inToken);
    // Rewards end behind the fade.
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST);
}

std::shared_ptr<const BattleBattleApi> BattleResultDebugManager::getBattleData(const std::string& inText)
{
    JsonValue record = JsonValue::Parse(inText);
    // Asked of the raw JSON before it is moved into the reader. A series counts as ended only when
    // its block holds a settle_up.
    if (!record["allout"].IsNull() && record["allout"]["settle_up"].IsNull())
        throw JsonException("A series that has not ended");
    auto battle = std::make_shared<BattleBattleApi>(EncryptedReply::ReadBattle(std::move(record)));
    battle->guide = {}; // the server would be told that it has been read
    const auto& result = battle->result;
    // setupParty follows the player's links without testing them, so they have to be proved here
    // first. The enemy's party is demanded as well.
    if (!battle->player || !result || !result->player || !result->player->party || !result->enemy
        || !result->enemy->party)
        throw JsonException("A battle without both parties");
    return battle;
}

void BattleResultDebugManager::setupParty(const BattleBattleApi& inBattle)
{
    const auto& fought = *inBattle.result->player->party;
    // Tested before the store is cleared, so a bad number leaves the stored parties as they were:
    // 5 is still accepted, 0 and 6 are not.
    if (fought.party_no < 1 || fought.party_no > PARTY_COUNT)
        throw JsonException(Format("There is no party {}", fought.party_no));
    OrderedMap<int, RParty> parties;
    // Every party gets an entry, so those that did not fight are stored with a number and empty
    // slots.
    for (int number = 1; number <= PARTY_COUNT; ++number)
        parties[number].party_no = number;
    // Only the serial ids are copied; the swords behind them come with the player's data below.
    for (const auto& [number, slot] : fought.slot)
        parties[fought.party_no].slot[number].serial_id = slot.serial_id;

    SwordPartyData& store = CurrentSortie::Store();
    // Drops what an earlier record left, so that its swords don't mix with this one's.
    store.ClearData();
    store.UpdateData(parties, {});
    store.UpdateData(*inBattle.player); // as they went into the battle: the result counts up from there
}

Task<> BattleResultDebugManager::playPopup(std::shared_ptr<const BattleBattleApi> inBattle, CancellationToken inToken)
{
    // Stays null for a battle without a survey and is handed to the popup like that.
    Shared<KofuData> survey;
    if (inBattle->research) {
        survey = Make<KofuData>();
        survey->SetEventBattleParameter(*inBattle);
    }
    if (inBattle->allout) {
        // A series has popups of its own and returns after them, so the ordinary result below is
        // not opened for it.
        co_await RentaisenResultHelper::ShowResultAndRewardPopups(endedSeries(*inBattle), inBattle->result, 0, inToken);
        co_await PopupManager::Instance()->CloseAll(inToken); // elsewhere the next scene lets go of them
        co_return;
    }
    co_await PopupManager::Instance()
        ->Create(PopupInfoConstants::Result::CONQUEST_RESULT, Make<ResultPopupArguments>(inBattle, false, survey),
                 inToken)
        .UntilClosed(inToken);
}

Task<> BattleResultDebugManager::playEarlierResult(std::shared_ptr<const BattleBattleApi> inBattle,
                                                   CancellationToken inToken)
{
    const Ref<QuestResultBase> result = co_await QuestResultHolder::Place(m_panelGO->Parent(), inToken);
    result->BattleApi = std::move(inBattle);
    // Read from the record's text again, because the battle that was passed in comes from the
    // reader and not as JSON. It is set with BattleApi before InitializeResultClass, which takes
    // no arguments.
    result->JsonFirstAtk = JsonValue::Parse(m_jsonDataStringArray.at(m_selected))["first_atk"];
    result->InitializeResultClass();
    // Holds startDebug until the result is closed; otherwise the panel would come back over it at
    // once.
    co_await result->OnCloseObservable().Next(inToken);
}

}
