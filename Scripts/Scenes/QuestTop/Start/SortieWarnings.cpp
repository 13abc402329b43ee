/*
 * Builds the questions that are put to the player before a sortie. GetSortieWarnings first chooses
 * whose burnout counts, the one party or all that may fight in a series, and then adds the injury
 * questions behind those. It only reads the player's data and returns the dialogs, and asking them
 * is left to the caller. An empty list means that there is nothing to ask.
 */
#include "Scripts/Scenes/QuestTop/Start/SortieWarnings.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/AbstractOutingParty.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::QUESTTOP;
using Swords = std::vector<Shared<SwordBaseData>>;
using Dialogs = std::vector<CommonPopupData>;

// The terms are matched by position, so both sets have to keep the same order.
constexpr AbstractOutingParty::BurnoutTerms OF_ONE_PARTY {
    Terms::POPUP_CAUTION_TITLE, Terms::START_QUEST_BURNOUT_BEFORE, Terms::START_QUEST_BURNOUT_BEFORE_WARNING,
    Terms::START_QUEST_BURNOUT, Terms::START_QUEST_BURNOUT_WARNING};
constexpr AbstractOutingParty::BurnoutTerms OF_ALL_PARTIES {
    Terms::POPUP_CAUTION_TITLE, Terms::START_QUEST_BURNOUT_BEFORE_MULTI_PARTY,
    Terms::START_QUEST_BURNOUT_BEFORE_MULTI_PARTY_WARNING, Terms::START_QUEST_BURNOUT_MULTI_PARTY,
    Terms::START_QUEST_BURNOUT_MULTI_PARTY_WARNING};

// In a series of battles, every party whose swords are all at home may be called on.
Swords swordsOfAllParties(const SwordPartyData& inStore)
{
    const auto isAtHome = [](const auto& sword) { return sword->SwordStatus == SwordData::SwordStatusEnum::Normal; };
    Swords all;
    for (const Shared<PartyBaseData>& party : inStore.PartyList) {
        const Swords members = inStore.GetSwordsInPartyByPartyId(party->Place(), true);
        // One sword that is away rules out its whole party: with six at home in the first and one
        // of six away in the second, only the first six are counted. An empty party passes the
        // test but adds nothing.
        if (party->Place() != PartyData::PARTY_5TH_ID && std::ranges::all_of(members, isAtHome))
            all.insert(all.end(), members.begin(), members.end());
    }
    return all;
}

void warnOfInjury(Dialogs& ioDialogs, bool inCanSwordsBreak)
{
    for (const TermKey& text : {Terms::START_QUEST_INJURY, Terms::START_QUEST_INJURY_SECOND}) {
        // The reference is used only until the next question is added, for that may move the
        // elements of the vector.
        CommonPopupData& dialog =
            ioDialogs.emplace_back(Terms::POPUP_INJURY_WARNING_TITLE, text, CommonPopupType::YesNo);
        dialog.ChangeButtonText(CommonPopupButtonType::No, LocalizationKeys::COMMON::TEXT::COMMON_RETURN)
            .ChangeButtonText(CommonPopupButtonType::Yes, LocalizationKeys::COMMON::TEXT::COMMON_SALLY_BUTTON);
        if (inCanSwordsBreak)
            dialog.AppendWarningText(Terms::START_QUEST_INJURY_WARNING);
    }
}

}

std::vector<CommonPopupData> GetSortieWarnings(PartyPlace inParty, const EventMaster* inEvent)
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    const Swords party = store.GetSwordsInPartyByPartyId(inParty, true);

    const bool isSeries = inEvent && EventConst::IsMultiPartyBattleEvent(inEvent->Type);
    Dialogs dialogs = isSeries ? AbstractOutingParty::BurnoutQuestions(swordsOfAllParties(store), OF_ALL_PARTIES)
                               : AbstractOutingParty::BurnoutQuestions(party, OF_ONE_PARTY);
    // Wounds count in the chosen party only, even in a series. Without an event the extra warning
    // about breaking is added; with one, a DeathFlag of 0 leaves it out.
    if (std::ranges::any_of(party, [](const auto& sword) { return sword->IsSeriousInjury(); }))
        warnOfInjury(dialogs, !inEvent || inEvent->DeathFlag != 0);
    return dialogs;
}

}
