/*
 * Prepares the login's banners and then shows them one popup after another. Initialize loads a
 * stamp template for the sheets that have one, builds the banner list from the player data and
 * fetches the pictures; execute walks that list. The prefab dictionary links the two halves of the
 * preparation, since both derive its key with holderNameOf, so the assets have to be loaded before
 * createNewsBanner looks them up.
 */
#include "Scripts/Scenes/Home/Login/News/HomeNewsBanner.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/Home/Login/News/HiddenNews.h"
#include "Scripts/Scenes/Home/Login/News/NewsBannerPopup.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/CacheManager/CacheManager.h"

namespace Morvek {

namespace {

constexpr int STAMP_SE_ID = 6;

// Empty for what has no stamps.
std::string holderNameOf(const HomeNewsBannerData& inBanner)
{
    switch (inBanner.SheetType) {
    case LoginStampType::Normal:
    case LoginStampType::Comeback1:
    case LoginStampType::Comeback2:
        return Format("LoginHolder{:02}", inBanner.StampNum);
    case LoginStampType::Brennick:
        return "OneStampHolders";
    case LoginStampType::Monthly:
        return "MonthlyHolders";
    case LoginStampType::ResearchWeekly:
        return "LoginResearchWeeklyHolders";
    default:
        return {};
    }
}

}

Task<> HomeNewsBanner::Initialize(CancellationToken inToken)
{
    SaveUtill::Delete(PlayerPrefsKeyData::NEWS_ID);
    // Without sheets the stamp sound isn't loaded either, as nothing will be stamped.
    if (!PlayerData::Current().login_stamp_bonus.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(createLoginBonusAssetList(), inToken);
    co_await createNewsBanner(inToken);
}

std::vector<Asset> HomeNewsBanner::createLoginBonusAssetList()
{
    std::vector<Asset> assets;
    for (const RLoginStampBonus& sheet : PlayerData::Current().login_stamp_bonus) {
        const std::string name = holderNameOf(HomeNewsBannerData(sheet));
        const std::string path = LoginStepUtil::TemplatePath("Banner/NewsBanner/LoginBonusHolders/" + name);
        // A sheet of a length that has no holder is shown without its stamps.
        if (!m_loginStampSheetPrefabDic.contains(name) && AssetBundleManager::Instance()->AssetPathExists(path))
            assets.emplace_back(path, m_loginStampSheetPrefabDic[name]);
    }
    assets.emplace_back(AssetPathUtil::GetSEPath(STAMP_SE_ID), m_loginBonusStampSe);
    return assets;
}

Task<> HomeNewsBanner::createNewsBanner(CancellationToken inToken)
{
    for (const RLoginStampBonus& sheet : PlayerData::Current().login_stamp_bonus)
        m_newsBannerDataList.emplace(m_newsBannerDataList.begin(), sheet);
    std::vector<int> offeredIds;
    for (const RNews& news : PlayerData::Current().NewsList) {
        // Hidden news count as offered too. Otherwise KeepOnly would forget them below, and they
        // would be back at the next login.
        offeredIds.push_back(news.news_id);
        if (!HiddenNews::Contains(news.news_id))
            m_newsBannerDataList.emplace_back(news);
    }
    for (HomeNewsBannerData& banner : m_newsBannerDataList) {
        // For a name without a template, and for the empty name of news, [] yields a null prefab,
        // which tells the popup to show no stamps.
        banner.LoginStampSheetPrefab = m_loginStampSheetPrefabDic[holderNameOf(banner)];
        banner.Sprite = co_await CacheManager::Instance()->GetSprite(banner.ImageUrl, inToken);
    }
    HiddenNews::KeepOnly(offeredIds);
}

Task<> HomeNewsBanner::execute(CancellationToken inToken)
{
    using Popups = PopupInfoConstants::Scene::Home;
    LoginStepUtil::UnlockInput();
    for (const HomeNewsBannerData& banner : m_newsBannerDataList) {
        // Asked again because the player can hide news after the list was made. A sheet has id 0,
        // which is never hidden, so it always passes.
        if (HiddenNews::Contains(banner.NewsId))
            continue;
        co_await HomeLinks::OpenUntilClosed(
            banner.SheetType == LoginStampType::None ? Popups::NEWS_BANNER : Popups::LOGIN_BANNER,
            Make<NewsBannerPopupArguments>(banner, m_loginBonusStampSe, m_homeSecretary), inToken);
    }
    PlayerData::Current().ClearNewsList();
}

}
