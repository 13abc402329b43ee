/*
 * Turns a list of serial ids into the texts and swords that the popup shows. Each id is looked up
 * in the player's own store, and the warning is then chosen from the swords found.
 */
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailPopupModel.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

namespace {

using PopupType = SwordSelectDetailPopupType;
namespace Texts = LocalizationKeys::POPUP::SWORD_SELECT;

std::string titleOf(PopupType inType)
{
    switch (inType) {
    case PopupType::Dismantle:
        return LocalizationKeys::SCENE::FORGE::TAB_DISMANTLE.Text();
    case PopupType::Composition:
        return LocalizationKeys::SCENE::ENHANCE::COMPOSITION_TITLE.Text();
    case PopupType::Union:
        return LocalizationKeys::SCENE::ENHANCE::UNION_TITLE.Text();
    }
    // Reached only by a value outside the enumeration, which gets an empty title.
    return {};
}

// Of the most valuable thing that would be lost.
std::string warningOf(const std::vector<Shared<SwordBaseData>>& inSwords)
{
    // The checks run from the gravest loss down and the first match wins: a Kiwame sword beside
    // one of level 5 gives only the ultimate warning. The higher of the two levels counts, so
    // Level 1 with FalroLevel 2 is raised. An empty list gives no warning.
    constexpr int RAISED = SwordSelectDetailPopupModel::WARNING_LEVEL;
    if (std::ranges::any_of(inSwords, [](const auto& sword) { return sword->Symbol == int(SwordSymbolEnum::Kiwame); }))
        return Texts::ULTIMATE_WARNING.Text();
    if (std::ranges::any_of(inSwords,
                            [](const auto& sword) { return std::max(sword->Level, sword->FalroLevel) >= RAISED; }))
        return Texts::LEVEL_WARNING.Text();
    if (std::ranges::any_of(inSwords, [](const auto& sword) { return sword->IsGetArtifactUsageScore; }))
        return Texts::USAGESCORE_WARNING.Text();
    return {};
}

}

SwordSelectDetailPopupData SwordSelectDetailPopupModel::CreateData(PopupType inType, std::span<const int> inSerialIds,
                                                                   int inMax)
{
    SwordSelectDetailPopupData data {.Max = inMax, .Title = titleOf(inType)};
    // Keeps the order of the ids, and an id given twice yields two entries. The number is not
    // compared with inMax, which is only passed on.
    for (const int serialId : inSerialIds) {
        data.SwordList.push_back(PlayerData::Current().SwordPartyData->GetSwordBySerialId(serialId));
        if (!data.SwordList.back())
            throw std::invalid_argument(Format("The player has no sword {}", serialId));
    }
    // The other two types share one text, which takes the title in two places.
    data.Description = inType == PopupType::Dismantle ? Texts::DISMANTLE_CONFIRM.Text()
                                                      : Format(Texts::ENHANCE_CONFIRM, data.Title, data.Title);
    data.Warning = warningOf(data.SwordList);
    return data;
}

}
