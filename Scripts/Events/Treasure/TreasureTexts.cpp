/*
 * Builds the messages of the treasure hunt from the localized terms and the hunt's data. OfCard
 * picks by the card's category, and for traps by its effect type, and returns one string per page;
 * an empty list means that the card says nothing. Longer trap texts are first gathered as lines
 * and then cut into pages by paged. OfEnd tells what becomes of the orbs when the hunt stops
 * early. Nothing here changes the hunt, so the texts can be made before a card takes effect.
 */
#include "Scripts/Events/Treasure/TreasureTexts.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Events/EventGimmickCardMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::TREASURE;
using CardType = TreasureData::CardType;

const TermKey ENEMY_MESSAGES[] {Terms::ENEMY_MESSAGE_1, Terms::ENEMY_MESSAGE_2, Terms::ENEMY_MESSAGE_3,
                                Terms::ENEMY_MESSAGE_4};

std::string specialItemName(const TreasureData& inData)
{
    return inData.PointUpItem ? CommonItemManager::GetItemName(inData.PointUpItem->consumable_id, ItemType::CONSUMABLES)
                              : "";
}

std::vector<std::string> linesOfArrows(const TreasureData::TreasureResult& inResult)
{
    std::vector<std::string> lines {Terms::CARD_TRAP_POISON_FIRST_TEXT};
    for (const auto& effect : inResult.effect) {
        // A sword that the store does not know is left out of the names, though its effect still
        // counts for the line below.
        if (const auto sword = CurrentSortie::Store().GetSwordBySerialId(effect.serial_id))
            lines.push_back(sword->Name);
    }
    // One line speaks for the whole group, with the first value of the first effect; without
    // effects there is none to read.
    if (!inResult.effect.empty())
        lines.push_back(Format(Terms::CARD_TRAP_POISON_SECOND_TEXT, inResult.effect.front().value.at(0)));
    if (inResult.is_finish)
        lines.push_back(Terms::CARD_TRAP_POISON_THIRD_TEXT);
    return lines;
}

std::vector<std::string> linesOfBall(const TreasureData::TreasureResult& inResult)
{
    std::vector<std::string> lines {Terms::CARD_TRAP_BALL_FIRST_TEXT};
    // When no unit was hit, the opening line stands alone, without the heading and closing line of
    // the list.
    if (inResult.serial_ids.empty())
        return lines;
    lines.push_back(Terms::CARD_TRAP_BALL_SECOND_TEXT);
    const SwordPartyData& store = CurrentSortie::Store();
    // The lines follow the order of the party and its equipment, not that of serial_ids, and a
    // unit outside this party gets no line.
    for (const auto& sword : store.GetSwordsInPartyByPartyId(PlayerData::Current().QuestTopParty(), true)) {
        for (const auto& unit : store.GetEquipmentBySword(*sword)) {
            if (Contains(inResult.serial_ids, unit->SerialId))
                lines.push_back(Format(Terms::CARD_TRAP_BALL_THIRD_TEXT, sword->Name, unit->MasterEquipName));
        }
    }
    lines.push_back(Terms::CARD_TRAP_BALL_FORTH_TEXT);
    return lines;
}

std::vector<std::string> paged(const std::vector<std::string>& inLines)
{
    constexpr int LINES_PER_PAGE = 5;
    // Needs at least one line, as the unsigned size minus 1 would wrap around for none; both
    // callers begin with a fixed line. Rounds up: 5 lines give (5 - 1) / 5 + 1 = 1 page, 6 give 2.
    std::vector<std::string> pages((inLines.size() - 1) / LINES_PER_PAGE + 1);
    // The line break goes before a line, except for the first of a page, so no page begins or ends
    // with an added one.
    for (size_t i = 0; i < inLines.size(); ++i)
        pages[i / LINES_PER_PAGE] += (i % LINES_PER_PAGE == 0 ? "" : "\n") + inLines[i];
    return pages;
}

std::vector<std::string> pagesOfTrap(CardType inType, const TreasureData::TreasureResult& inResult)
{
    // The trap category covers several effects, so the effect type decides here. An effect without
    // a text gives no pages.
    switch (inType) {
    case CardType::eTakeDamage:
        return paged(linesOfArrows(inResult));
    case CardType::eEquipmentOrBall:
        return paged(linesOfBall(inResult));
    case CardType::eLostPoints:
        return {Format(Terms::CARD_TRAP_HOLE_TEXT, inResult.num)};
    default:
        return {};
    }
}

}

std::vector<std::string> TreasureTexts::OfCard(const EventGimmickCardMaster& inCard, const TreasureData& inData,
                                               int inDrawnBefore, int inMultiplier)
{
    switch (inCard.Category) {
    case TreasureData::ePointAcquire:
        // The reply holds the plain amount: 30 orbs at a multiplier of 4 are announced as 120,
        // followed by the multiplier's text. TreasureUI multiplies in the same way when it adds
        // the orbs, so both places must agree.
        return {Format(Terms::CARD_POINT_ACQUIRE_TEXT, inData.Result.num * inMultiplier)
                + (inMultiplier > 1 ? OfMultiplier(inMultiplier) : "")};
    case TreasureData::eEnemy:
        // The first four draws of an enemy card have a message each; from the fifth on there is
        // none.
        if (inDrawnBefore >= int(std::size(ENEMY_MESSAGES)))
            return {};
        return {ENEMY_MESSAGES[inDrawnBefore]};
    case TreasureData::eTrap:
        return pagesOfTrap(CardType(inCard.EffectType), inData.Result);
    case TreasureData::eChangedSituation:
        return {Format(Terms::CARD_CHANGED_TEXT, inMultiplier)};
    case TreasureData::eInstrumentAcquire:
        // The amount is fixed at 1, the same as TreasureUI adds for this card.
        return {Format(Terms::CARD_INSTRUMENT_ACQUIRE_TEXT, specialItemName(inData), inCard.Name, 1)};
    default:
        return {};
    }
}

std::string TreasureTexts::OfMultiplier(int inMultiplier)
{
    return Format(Terms::CARD_EFFECT_ACQUIRE_TEXT, inMultiplier);
}

std::string TreasureTexts::OfEnd(const std::string& inPrefix, const TreasureData& inData, bool inAreInstrumentsLost)
{
    const auto& takeOut = inData.TakeOut();
    const bool hasOrbs = takeOut.base_point > 0;
    // With the special item the texts name the item instead of amounts, and inAreInstrumentsLost
    // has no effect.
    if (inData.IsSpecialSallyItem()) {
        return inPrefix
            + (hasOrbs ? Format(Terms::GET_LOSE_TELOP_TEXT, specialItemName(inData), inData.GetPointName())
                       : Format(Terms::GET_LOSE_TELOP_NOPOINT_TEXT, specialItemName(inData)));
    }
    // Whether there were orbs is judged by base_point, so a hunt that had some but keeps 0 of them
    // still gets the text with both amounts.
    return inPrefix + (inAreInstrumentsLost ? Terms::LOST_INSTRUMENT_TEXT.Text() : "")
        + (hasOrbs ? Format(LocalizationKeys::EVENT::COMMON::GET_LOSE_TELOP_POINT_TEXT, inData.GetPointName(),
                            takeOut.base_point, takeOut.before_point)
                   : Terms::GET_LOSE_TELOP_NOTHING_TEXT.Text());
}

}
