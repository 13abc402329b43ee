/*
 * Puts the question of a forced battle to the player and hands back the server's answer.
 * Initialize sets the texts and buttons and has to run before StartPopup, which then waits for
 * m_isClosePopup. The buttons end that wait: no and exit set the flag alone, while yes asks the
 * server first and sets it only if the sortie is accepted. The reply stays null otherwise, and
 * that is how the caller knows not to go.
 */
#include "Scripts/Scenes/Home/Login/Story/ForceBattlePopup.h"

#include "Engine/Core/Finally.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Stories/StoryApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(ForceBattlePopup, m_popupGO, m_confirmationContentGO, m_confirmationText, m_yesButton, m_noButton,
     m_conditionsText, m_canNotSallyContentGO, m_canNotSallyConfirmationText, m_canNotSallyConditionsText, m_exitButton)

namespace {

namespace Terms = LocalizationKeys::EVENT::STORY;

// One text for each kind of battle, so that textOf can choose among them in the same way for
// question, conditions and refusal.
struct Texts {
    TermKey raidBattle, rescue, lastBoss;
};
constexpr Texts QUESTION {Terms::FORCE_BATTLE_POPUP_SALLY_TEXT_RAID_BATTLE,
                          Terms::FORCE_BATTLE_POPUP_SALLY_TEXT_RESCUE_SELKARAN,
                          Terms::FORCE_BATTLE_POPUP_SALLY_TEXT_LASTBOSS};
constexpr Texts CONDITIONS {Terms::FORCE_BATTLE_POPUP_CONDITIONS_TEXT_RAID_BATTLE,
                            Terms::FORCE_BATTLE_POPUP_CONDITIONS_TEXT_RESCUE_SELKARAN,
                            Terms::FORCE_BATTLE_POPUP_CONDITIONS_TEXT_LASTBOSS};
constexpr Texts REFUSAL {Terms::FORCE_BATTLE_POPUP_CAN_NOT_SALLY_TEXT_RAID_BATTLE,
                         Terms::FORCE_BATTLE_POPUP_CAN_NOT_SALLY_TEXT_RESCUE_SELKARAN,
                         Terms::FORCE_BATTLE_POPUP_CAN_NOT_SALLY_TEXT_LASTBOSS};

// The one for the battle at hand, with the name of the sword that it is about.
std::string textOf(const Texts& inTexts)
{
    const PlayerData& player = PlayerData::Current();
    // A raid comes first if several flags are set, and its text is used without a name. Then a
    // rescue goes before the last boss.
    if (player.IsRaidBattle)
        return inTexts.raidBattle;
    if (!player.IsRescueSelkaran && !player.IsLastBossBattle)
        return {};
    const SwordMaster* const sword = SwordMasterTable::GetData(player.SelectSwordBaseId);
    // A sword that the table doesn't know leaves the name blank.
    return Format(player.IsRescueSelkaran ? inTexts.rescue : inTexts.lastBoss, sword ? sword->Name : "");
}

}

void ForceBattlePopup::Initialize()
{
    m_confirmationText->SetText(textOf(QUESTION));
    m_conditionsText->SetText(textOf(CONDITIONS));
    m_canNotSallyConditionsText->SetText(textOf(CONDITIONS));
    m_canNotSallyConfirmationText->SetText(textOf(REFUSAL));
    answer(m_yesButton, &ForceBattlePopup::sally);
    for (const Ref<Button>& button : {m_noButton, m_exitButton})
        answer(button, [this] { m_isClosePopup = true; });
}

Task<JsonValue> ForceBattlePopup::StartPopup(CancellationToken inToken)
{
    m_popupGO->SetActive(true);
    // The flag is not reset afterwards, so one popup serves for one question.
    co_await WaitUntil([this] { return m_isClosePopup; }, inToken);
    m_popupGO->SetActive(false);
    co_return m_responseData;
}

Task<> ForceBattlePopup::sally(CancellationToken inToken)
{
    m_popupGO->SetActive(false);
    // The popup is hidden during the request and comes back however that ends: on a refusal, and
    // also when the request throws. It may have been destroyed by then, hence the check.
    Finally showAgain([popup = m_popupGO] {
        if (popup)
            popup->SetActive(true);
    });
    JsonValue reply = co_await StoryApiRepository::Sally(inToken);
    // A reply without "story" is a refusal. The flag stays unset, so StartPopup goes on waiting
    // until the player leaves the refusal with the exit button.
    if (!reply.Contains("story")) {
        m_confirmationContentGO->SetActive(false);
        m_canNotSallyContentGO->SetActive(true);
        co_return;
    }
    // Accepted: without this the popup would appear once more as the function ends.
    showAgain.Dismiss();
    m_responseData = std::move(reply);
    m_isClosePopup = true;
}

}
