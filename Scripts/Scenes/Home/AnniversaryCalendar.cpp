/*
 * Chooses and loads the pictures of the anniversary calendar, then shows either the number of days
 * left or the date of the player's arrival. BundleLoad and ShowCalendar each work out the state
 * from CalcElapsedDay and share isShowNumber, so the number that is loaded is the one switched on.
 * Load first: ShowCalendar activates the number's image without giving it a sprite. Outside both
 * the countdown and the anniversary period it changes nothing.
 */
#include "Scripts/Scenes/Home/AnniversaryCalendar.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW_WITH_METHODS(AnniversaryCalendar,
                  (m_overlayObjectArray, m_headerImage, m_bodyImage, m_daysImage, m_inaugurationDayText), AnimationEnd)

namespace {

bool isShowNumber(int inRemainingDays)
{
    // Both ends count: the last day, 1, and the starting day itself show a number, while 0
    // doesn't.
    return inRemainingDays >= 1 && inRemainingDays <= CalcElapsedDay::ANNIVERSARY_PERIOD_START;
}

int generateFileIndex(int inRemainingDays, bool inIsBody)
{
    if (!isShowNumber(inRemainingDays))
        return CalcElapsedDay::IsUserAnniversaryPeriod() ? 2 : 0;
    // Within the countdown the body stays at 0. The header is 0 on the starting day and 1 on the
    // days after it.
    return inIsBody || inRemainingDays == CalcElapsedDay::ANNIVERSARY_PERIOD_START ? 0 : 1;
}

std::string pathOf(std::string_view inName)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(AssetPathUtil::GetAssetbundleEventLimitedPath(
        Format("Anniversary/Dorvan/{}", inName), AssetPathUtil::TypeEnum::png));
}

// A year that has no header of its own shares that of the year 0, which names none.
std::string headerPath(int inIndex)
{
    // For 3 years and index 1 this formats 3/##/Calendar_Header_1, and pathOf then has the ##
    // replaced by the current language.
    const auto of = [inIndex](int years) { return pathOf(Format("{}/##/Calendar_Header_{}", years, inIndex)); };
    const std::string own = of(CalcElapsedDay::UserAnniversaryYears());
    // Only the year's own path is tested, so the headers of the year 0 have to exist for each
    // index in use.
    return AssetBundleManager::Instance()->AssetPathExists(own) ? own : of(0);
}

}

Task<> AnniversaryCalendar::BundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    const auto add = [&assets](std::string path, Ref<Image> image) {
        // The image reference is captured by value, because the setter runs after add has
        // returned.
        assets.emplace_back(std::move(path), [image](Sprite* asset) { image->SetSprite(asset); });
    };
    const int days = CalcElapsedDay::RemainingDays();
    const int body = generateFileIndex(days, true);
    add(headerPath(generateFileIndex(days, false)), m_headerImage);
    // Body 0 is drawn per language and so has the ## folder; body 2 is one picture for all
    // languages.
    add(pathOf(Format(body == 0 ? "Calendar/##/Body_{}" : "Calendar/Body_{}", body)), m_bodyImage);
    if (isShowNumber(days))
        add(pathOf(Format("Calendar/##/Number_{}", days)), m_daysImage);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void AnniversaryCalendar::ShowCalendar()
{
    if (isShowNumber(CalcElapsedDay::RemainingDays())) {
        m_daysImage->GetGameObject().SetActive(true);
        return;
    }
    if (!CalcElapsedDay::IsUserAnniversaryPeriod())
        return;
    // The time is made local before it is cut down to the day, so the date is that of the local
    // calendar: 23:30 on 5 March stays 5 March, and is written with 03 and 05.
    const std::chrono::year_month_day arrival(
        floor<std::chrono::days>(LocalizeCultureUtil::ParseAsLocalTime(PlayerData::Current().createdPlayer)));
    m_inaugurationDayText->SetText(Format(LocalizationKeys::EVENT::ANNIVERSARY::ANNIVERSARY_DAY_TEXT,
                                          int(arrival.year()), Format("{:02}", unsigned(arrival.month())),
                                          Format("{:02}", unsigned(arrival.day()))));
    m_inaugurationDayText->GetGameObject().SetActive(true);
    showOverlays(true);
}

void AnniversaryCalendar::showOverlays(bool inIsShown)
{
    for (const Ref<GameObject>& overlay : m_overlayObjectArray) {
        // A slot of the array may be empty.
        if (overlay)
            overlay->SetActive(inIsShown);
    }
}

void AnniversaryCalendar::setAnimating(bool inIsAnimating)
{
    GetComponent<Animator>()->SetBool("isAnniversary", inIsAnimating);
}

}
