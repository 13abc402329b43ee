/*
 * Builds the texts of the forge's popups from localized formats and hands them to the shared popup
 * manager or to the shop popup. Small local helpers hold what several popups share: the title for
 * a lack of room, the title for mileage, and the wording for a sword's points. Apart from the
 * shortage popup, the public functions are plain functions that return the popup's task, so their
 * texts are complete before the caller gets that task.
 */
#include "Scripts/Scenes/Forge/ForgeDialogs.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/GoToShopPopup.h"
#include "Scripts/Scenes/Forge/ForgeData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

using namespace LocalizationKeys::SCENE::FORGE;
namespace Texts = LocalizationKeys::COMMON::TEXT;

Task<> tellNoRoom(std::string inText, CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(FORGE_POPUP_GET_NG_TITLE, std::move(inText), std::move(inToken));
}

// Single suits popups that only tell something; a real question has to pass YesNo, as
// AskWithoutMileage does.
CommonPopupData aboutMileage(std::string inText, CommonPopupType inType = CommonPopupType::Single)
{
    return {MILEAGE_FORGE_POPUP_TITLE, std::move(inText), inType};
}

std::string pointsOf(std::string_view inSwordName)
{
    return StringExtensions::ToFormat(Texts::JOIN_TWO_FORMAT, std::string(inSwordName), std::string(MILEAGE_POINT));
}

Task<bool> ask(const CommonPopupData& inData, CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Ask(inData, std::move(inToken));
}

}

Task<> ForgeDialogs::TellOfShortage(std::string inItemName, CancellationToken inToken)
{
    // The lock lives until Open has finished, which is why this one is a coroutine: a plain
    // function returning the task would drop the lock at once.
    const InputLock lock;
    const std::string text = StringExtensions::ToFormat(FORGE_HELP_BILL_SHOP_POPUP, inItemName);
    co_await GoToShopPopup::Open(Make<GoToShopPopupArguments>(Texts::USEFUL_TOOL_NOT_ENOUGH, text,
                                                              ShopCategoryType::Special, NormalShopCategoryType::All),
                                 inToken);
}

Task<> ForgeDialogs::TellNoRoomToComplete(CancellationToken inToken)
{
    return tellNoRoom(FORGE_POPUP_GET_NG, std::move(inToken));
}

Task<> ForgeDialogs::TellNoRoomForHelp(CancellationToken inToken)
{
    return tellNoRoom(StringExtensions::ToFormat(HELPUSE_POSSESSION_WARNING, ForgeData::HelpItemName()),
                      std::move(inToken));
}

Task<bool> ForgeDialogs::AskWithoutMileage(const ForgeData& inData, CancellationToken inToken)
{
    return ask(
        aboutMileage(StringExtensions::ToFormat(MILEAGE_FORGE_NO_POINT_WARNING, pointsOf(inData.MileageSwordText())),
                     CommonPopupType::YesNo),
        std::move(inToken));
}

// The exchange is read during the call itself, not later by a coroutine. This matters because the
// tab that starts the forging doesn't wait for this popup, and the reply holding the exchange is
// gone once the tab's handler ends.
Task<bool> ForgeDialogs::TellOfMileageExchange(const ForgeData& inData, const RMileage::RExchange& inExchange,
                                               CancellationToken inToken)
{
    std::string name = inData.MileageSwordText();
    // The amount is added from two upwards: a count of 1 leaves the bare name, a count of 3
    // appends the amount text for 3.
    if (const int count = inExchange.item->item_num; count > 1)
        name += StringExtensions::ToFormat(Texts::AMOUNT, count);
    const std::string text = StringExtensions::ToFormat(MILEAGE_EXCHANGE, name, inExchange.remove_point);
    return ask(aboutMileage(text).AppendWarningText(MILEAGE_EXCHANGE_WARNING), std::move(inToken));
}

Task<bool> ForgeDialogs::TellMileageHasEnded(CancellationToken inToken)
{
    return ask(aboutMileage(MILEAGE_END_WARNING), std::move(inToken));
}

Task<bool> ForgeDialogs::TellOfConvertedPoints(const ForgeApi::RMileage::RConvert& inConvert, CancellationToken inToken)
{
    const RItemAmount& item = *inConvert.item;
    const std::string points = MILEAGE_POINT;
    // The order follows the format's placeholders: whose points, the word for points, how many are
    // taken, then the item and its amount. The sword is looked up by the id in the conversion
    // itself, not through ForgeData.
    const std::string text = StringExtensions::ToFormat(
        MILEAGE_END_EXCHANGE_INFO, pointsOf(Needed(SwordMasterTable::GetData(inConvert.sword_id)).Name), points,
        inConvert.remove_point, CommonItemManager::GetItemName(item.item_id, item.item_type), item.item_num);
    return ask(aboutMileage(text)
                   .AppendWarningText(StringExtensions::ToFormat(MILEAGE_END_EXCHANGE_INFO_WARNING, points))
                   .SetPopupSize(PopupWindowSizeType::S),
               std::move(inToken));
}

}
