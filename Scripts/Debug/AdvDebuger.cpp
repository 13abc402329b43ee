/*
 * Plays a story picked by typed ids, from a debug panel. Each play operation checks its fields in
 * turn, ends at the first failure with a message through refuse, and otherwise starts a coroutine
 * without waiting for it, so the button's handler returns at once. The stories are bound to
 * DestroyToken, which ties them to this component's lifetime. Input is locked for a whole story in
 * playBehindWall, but in playRecollection only while the server is asked.
 */
#include "Scripts/Debug/AdvDebuger.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

VIEW_WITH_METHODS(AdvDebuger,
                  (debug, SwordId, NomalTg, RankTg, LeaveTg, SceneId, EpisodeId, FieldId, ErrorText, FadeTime,
                   m_anniversaryId, m_anniversarySwordId, m_welcomeBackSwordId, m_newYearSwordId),
                  DebugPanelOpen, DebugPanelClose, AdvSwordPlay, AdvScenePlay, AdvPowerfulPlay, AdvUserAnniversaryPlay,
                  AdvWelcomeBackPlay, AdvNewYearPlay)

namespace {

constexpr const char* NO_SWORD_ID = "刃器IDが入力されていません。";
constexpr const char* NOT_DIGITS = "IDは数字でお願いします。";
constexpr int LAST_FIELD = 4;

bool isEmpty(const InputField& inField) { return inField.GetText().empty(); }

// True for an empty text as well, so callers test isEmpty first to give the right message.
bool isDigits(const InputField& inField)
{
    return inField.GetText().find_first_not_of("0123456789") == std::string::npos;
}

// Too many digits are 0, which nothing has for its id.
int idIn(const InputField& inField) { return DebugTools::NumberIn(inField).value_or(0); }

// Searches only the rows of GetPlayerSword, where greetingSword asks the table directly. Null
// means that no row has the id.
const SwordMaster* findPlayerSword(int inSwordId)
{
    const SwordMasterTable::Rows swords = SwordMasterTable::GetPlayerSword();
    const auto found = Find(swords, inSwordId, &SwordMaster::SwordId);
    return found ? *found : nullptr;
}

}

void AdvDebuger::start()
{
    for (const Ref<InputField>& field : {m_anniversaryId, m_anniversarySwordId, m_welcomeBackSwordId, m_newYearSwordId})
        field->SetText({});
}

void AdvDebuger::AdvSwordPlay()
{
    if (isEmpty(*SwordId))
        return refuse(NO_SWORD_ID);
    if (!isDigits(*SwordId))
        return refuse(NOT_DIGITS);
    const int id = idIn(*SwordId);
    const SwordMaster* const sword = findPlayerSword(id);
    if (!sword)
        return refuse("一致する刃器IDがありません。");
    // The two ids are refused for this toggle alone; without it they go on to the checks that
    // remain.
    if (RankTg->IsOn() && (id == 107 || id == 112))
        return refuse("107 or 112は「特」のIDではありません。");
    if (LeaveTg->IsOn() && !sword->IsKiwame())
        return refuse("「極」のIDではありません。");
    playBehindWall(swordStory(id)).Forget();
}

// The toggles are asked in this order, so NomalTg wins over RankTg. Everything else falls to the
// last form, where an id of 50 is passed on together with 49.
Shared<AdvBaseData> AdvDebuger::swordStory(int inSwordId) const
{
    if (NomalTg->IsOn())
        return Make<AdvGetSwordData>(inSwordId, false);
    if (RankTg->IsOn())
        return Make<AdvEvolutionSwordData>(inSwordId);
    return Make<AdvUltimateEvolutionSwordData>(inSwordId, inSwordId - 1, true);
}

void AdvDebuger::AdvScenePlay()
{
    if (isEmpty(*SceneId))
        return refuse("回想IDが入力されていません。");
    if (!isDigits(*SceneId))
        return refuse(NOT_DIGITS);
    // A number too long for idIn has become 0 and fails at the lower bound, so it needs no message
    // of its own.
    if (const int id = idIn(*SceneId); id < 1 || id > SceneMasterTable::GetMaxSceneId()->SceneId)
        return refuse("一致する回想IDがありません。");
    playRecollection(SceneId->GetText()).Forget();
}

// The id is taken by value, so the coroutine keeps its own copy across the wait for the server.
Task<> AdvDebuger::playRecollection(std::string inSceneId)
{
    JsonValue reply;
    {
        // The inner block frees the input as soon as the reply is in, before the script is checked
        // and played.
        const InputLock lock;
        reply = co_await RequestManager::Instance()->PostRequestAsync(ServerApiParam::SCENE_REPRODUCE, DestroyToken(),
                                                                      {{"scene_id", inSceneId}});
    }
    // An id within the range can still come back with an empty script, which is taken to mean that
    // the scene is not unlocked yet.
    if (reply["script"].Count() == 0)
        co_return refuse("解放されていない回想IDのため再生できません。");
    co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(reply["script"]), DestroyToken());
}

void AdvDebuger::AdvPowerfulPlay()
{
    if (isEmpty(*EpisodeId))
        return refuse("エピソードIDが入力されていません。");
    if (isEmpty(*FieldId))
        return refuse("フィールドIDが入力されていません。");
    if (!isDigits(*EpisodeId) || !isDigits(*FieldId))
        return refuse(NOT_DIGITS);
    const int episode = idIn(*EpisodeId), field = idIn(*FieldId);
    if (episode < 1 || episode > FieldMasterTable::GetLastData()->EpisodeId)
        return refuse("一致するエピソードIDがありません。");
    // The limit is the same for every episode: field 4 is accepted and field 5 refused, whatever
    // the episode.
    if (field < 1 || field > LAST_FIELD)
        return refuse("一致するフィールドIDがありません。");
    playBehindWall(Make<AdvEncounterPowerfulData>(episode, field)).Forget();
}

// The lock and the shared story both live in the coroutine, so they last until the story has ended
// or was cancelled.
Task<> AdvDebuger::playBehindWall(Shared<AdvBaseData> inStory)
{
    const InputLock lock;
    co_await AdvManager::PlayAdv(inStory, DestroyToken());
}

std::optional<int> AdvDebuger::greetingSword(const InputField& inField)
{
    const std::optional<int> id = DebugTools::NumberIn(inField);
    if (id && SwordMasterTable::Find({{&SwordMaster::SwordId, *id}}))
        return id;
    // An id that is set here was a number without a matching sword; an empty one means that the
    // field gave no number. The empty result then tells the caller to stop, as the message is
    // already out.
    refuse(id ? "刃器IDが見つかりません。" : NO_SWORD_ID);
    return {};
}

void AdvDebuger::AdvUserAnniversaryPlay()
{
    // The sword is checked first, so when both fields are bad only the sword is reported.
    const std::optional<int> sword = greetingSword(*m_anniversarySwordId);
    if (!sword)
        return;
    const std::optional<int> anniversary = DebugTools::NumberIn(*m_anniversaryId);
    if (!anniversary)
        return refuse("アニバーサリーIDが入力されていません。");
    AdvManager::PlayAdv(Make<AdvAnniversaryData>(*sword, *anniversary), DestroyToken()).Forget();
}

void AdvDebuger::AdvWelcomeBackPlay()
{
    if (const std::optional<int> sword = greetingSword(*m_welcomeBackSwordId))
        AdvManager::PlayAdv(Make<AdvWelcomeBackData>(*sword), DestroyToken()).Forget();
}

void AdvDebuger::AdvNewYearPlay()
{
    if (const std::optional<int> sword = greetingSword(*m_newYearSwordId))
        playNewYear(*sword).Forget();
}

Task<> AdvDebuger::playNewYear(int inSwordId)
{
    co_await AdvManager::PlayAdv(Make<AdvNewYearData>(inSwordId), DestroyToken());
    // Waits for the greeting to end, then fades the screen in over FadeTime.
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken(), FadeTime);
}

void AdvDebuger::refuse(const std::string& inMessage)
{
    ErrorText->SetText(inMessage);
    StartRoutine(fadeMessage());
}

// Each frame takes the elapsed time from what is left and makes the alpha the remaining share:
// with a FadeTime of 3 and 1.5 left it is 0.5. Holding the rest at 0 or above lets the last step
// land on exactly 0, which clears the text and ends the loop.
Routine AdvDebuger::fadeMessage()
{
    CutInObjAlpha.a = 1;
    actiontime = FadeTime;
    while (CutInObjAlpha.a > 0) {
        actiontime = std::max(actiontime - Time::Delta(), 0.f);
        CutInObjAlpha.a = actiontime / FadeTime;
        ErrorText->SetColor(CutInObjAlpha);
        co_yield Routine::Frame();
    }
}

}
