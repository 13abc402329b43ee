/*
 * Adds the event banners one after another and sends a click on each to its destination. For every
 * entry addBanner finds the master row, picks the prefab, has MiniBannerColumn::Add build the
 * banner and binds the row's type to the button. On a click executeClickProcess first tests the
 * types that need special handling, then searches the tables of scenes, mission pages and notice
 * pages. A type found nowhere throws, so a new one needs either a branch or a table row.
 */
#include "Scripts/Scenes/Home/Banners/EventMiniBannerBehaviour.h"

#include "Engine/Device/Phone.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Scenes/Collection/CollectionSceneArguments.h"
#include "Scripts/Scenes/Exchange/ExchangeSceneArguments.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneArguments.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeScene.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Memory/MemorySceneArguments.h"
#include "Scripts/Scenes/Mission/MissionPopupArguments.h"
#include "Scripts/Scenes/Organization/OrganizationSceneArguments.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(EventMiniBannerBehaviour)

namespace {

using enum EventMiniBannerType;

// One destination that is a scene. Rows that give no arguments leave the pointer null, and it is
// passed on to HomeLinks::GoTo like that.
struct BannerScreen {
    EventMiniBannerType type;
    MorvekScene scene;
    Shared<SceneArguments> arguments;
};

// A function and not a constant table, because the arguments are shared objects made at run time.
// Each call makes new ones, so a scene never receives the object of an earlier click. Types may
// share a scene: QuestTop and QuestTop2 open it without arguments, QuestTop1 with
// SallyType::Event.
std::vector<BannerScreen> screens()
{
    using S = MorvekScene;
    return {
        {QuestTop, S::QuestTop},
        {Practice, S::Practice},
        {Party, S::Party},
        {Forge, S::Forge},
        {Produce, S::Produce},
        {Repair, S::Repair},
        {Composition, S::Enhance, Make<EnhanceSceneArguments>(EnhanceType::Composition)},
        {Union, S::Enhance, Make<EnhanceSceneArguments>(EnhanceType::Union)},
        {Duty, S::Duty},
        {Organization_Chart, S::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Chart)},
        {Organization_Sword, S::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Sword)},
        {Organization_Record, S::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Record)},
        {Organization_Album, S::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Album)},
        {Memory_Recollection, S::Memory, Make<MemorySceneArguments>(MemoryTabType::Recollection)},
        {Memory_Scene, S::Memory, Make<MemorySceneArguments>(MemoryTabType::Scene)},
        {Shop_Special, S::Shop, Make<ShopSceneArguments>()},
        {Shop_Normal, S::Shop, Make<ShopSceneArguments>(NormalShopCategoryType::All)},
        {Shop_Event1, S::Shop, Make<ShopSceneArguments>(ShopType::Event1)},
        {Shop_Event2, S::Shop, Make<ShopSceneArguments>(ShopType::Event2)},
        {Furniture_Settings, S::Furniture, Make<FurnitureSceneArguments>(FurnitureTabType::Settings)},
        {Furniture_Shop, S::Furniture, Make<FurnitureSceneArguments>(FurnitureTabType::Shop)},
        {Furniture_Exchange, S::Furniture, Make<FurnitureSceneArguments>(FurnitureTabType::Exchange)},
        {Collection_Costume, S::Collection, Make<CollectionSceneArguments>(CollectionTabType::Costume)},
        {Collection_SecretaryBgm, S::Collection, Make<CollectionSceneArguments>(CollectionTabType::SecretaryBgm)},
        {QuestTop1, S::QuestTop, Make<QuestTopArguments>(SallyType::Event)},
        {QuestTop2, S::QuestTop},
        {Trade1, S::Trade},
        {Trade2, S::Trade, Make<TradeSceneArguments>(TradeTabType::Event)},
        {Exchange1, S::Exchange, Make<ExchangeSceneArguments>(LeftTabType::Walk, TopTabType::Sword)},
        {Exchange2, S::Exchange, Make<ExchangeSceneArguments>(LeftTabType::LimitedTime, TopTabType::Sword)},
    };
}

// The name of a type doesn't always tell the page: MissionEvent2 opens the Weekly category.
constexpr std::pair<EventMiniBannerType, MissionCategory> MISSION_PAGES[] {
    {Mission_Daily, MissionCategory::Daily},  {Mission_Monthly, MissionCategory::Monthly},
    {Mission_Main, MissionCategory::Main},    {MissionEvent, MissionCategory::Event},
    {MissionEvent2, MissionCategory::Weekly},
};

// Names differ here too: Notice_Notice opens Index, the page that the service announcement's
// banner also opens, and Notice_Campaign opens Event.
constexpr std::pair<EventMiniBannerType, NoticePage> NOTICE_PAGES[] {
    {Notice_News, NoticePage::News},
    {Notice_Notice, NoticePage::Index},
    {Notice_Campaign, NoticePage::Event},
    {Notice_Other, NoticePage::Other},
};

// Of the two banners that show a count; none for the others.
const char* specialPrefabOf(EventMiniBannerType inType)
{
    // Null tells addBanner to keep the prefab that the column came with.
    if (inType == Trade2)
        return "MiniBanner/MiniBannerImageWithKeyCount";
    return inType == Exchange2 ? "MiniBanner/MiniBannerImageWithSealCount" : nullptr;
}

Task<> playMovie(CancellationToken inToken)
{
    Phone::Current().maySleep = false;
    HomeScene::DisableAllBehaviour();
    // Runs when the coroutine's scope is left, also by an exception from the awaited popup.
    // Without it a failed movie would leave home disabled and the phone unable to sleep.
    const Finally restore([] {
        HomeScene::EnableAllBehaviour();
        Phone::Current().maySleep = true;
    });
    // Stopped before the popup opens, so that no voice goes on under the movie.
    MorvekSoundManager::StopAllVoices();
    // Waits for the closing and not just the opening, or the restore above would run while the
    // movie is still on.
    co_await AbstractPopup::OpenUntilClosed(
        WebViewPopupManager::ShowMoviePopup(Make<MoviePopup::Arguments>(MoviePage::Main), inToken), inToken);
}

}

Task<> EventMiniBannerBehaviour::Initialize(HomeIndexApi::RMiniBanner inMiniBanner, MiniBannerColumn inColumn,
                                            CancellationToken inToken)
{
    // Awaited one by one to keep the server's order: a banner joins the column only after its
    // picture has arrived, so parallel loads could finish in another order.
    for (const HomeIndexApi::RMiniBanner::RBanner& entry : inMiniBanner.banner)
        co_await HomeSceneUtil::Attempt(addBanner(entry.mini_banner_id, inColumn, inToken));
}

Task<> EventMiniBannerBehaviour::addBanner(int inMiniBannerId, MiniBannerColumn inColumn, CancellationToken inToken)
{
    const MiniBannerMaster* const row =
        MiniBannerMasterTable::Find({{&MiniBannerMaster::MiniBannerId, inMiniBannerId}});
    // An unknown id throws here, where the campaign banners log and return null. The exception
    // travels in the task that Initialize hands to Attempt.
    if (!row)
        throw std::out_of_range(Format("There is no mini banner {}", inMiniBannerId));
    // The cast accepts any number. One that is no destination still gets its banner and is noticed
    // only at the click.
    const auto type = EventMiniBannerType(row->Type);
    if (const char* const special = specialPrefabOf(type)) {
        // inColumn is this call's own copy, so the special prefab holds for this banner only and
        // the next one starts again from the common prefab.
        inColumn.prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::GetAssetbundleScenePath(special, AssetPathUtil::TypeEnum::prefab), inToken);
    }
    const Ref<Button> button =
        co_await MiniBannerColumn::Add(inColumn, std::string(row->ImageURL), std::string(row->Description), inToken);
    // Only the type is captured; the click needs nothing else of the row.
    if (button)
        answer(button, [type](CancellationToken token) { return executeClickProcess(type, token); });
}

// This is no coroutine: it passes on the tasks of others, so the exception at its end leaves the
// call itself and isn't stored in a task.
Task<> EventMiniBannerBehaviour::executeClickProcess(EventMiniBannerType inBannerType, CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::POPUP::GLOBALMENU;
    // This banner is only a picture; a click on it does nothing.
    if (inBannerType == Conquest_Campaign)
        return {};
    if (inBannerType == Conquest)
        return HomeLinks::GoToConquest(inToken);
    if (inBannerType == Shop5)
        return HomeLinks::Open(PopupInfoConstants::Possession::POSSESSION, {}, inToken);
    if (inBannerType == Movie)
        return playMovie(inToken);
    // Has to come before the search of the scenes, where Trade2 has a row of its own and would be
    // let through. With the trade open it falls through to that row and opens the Event tab.
    if (inBannerType == Trade2 && !PlayerData::Current().IsTradeOpen)
        return CommonPopupManager::Instance()->Tell(Terms::POPUP_TRADE_TITLE, Terms::POPUP_TRADE_TEXT, inToken);

    // No type stands in more than one of the three tables, so the order in which they are searched
    // doesn't matter.
    for (const BannerScreen& screen : screens()) {
        if (screen.type == inBannerType) {
            // The change of scene gives nothing to wait for, so an empty task is returned.
            HomeLinks::GoTo(screen.scene, screen.arguments);
            return {};
        }
    }
    for (const auto& [type, page] : MISSION_PAGES) {
        if (type == inBannerType)
            return HomeLinks::Open(PopupInfoConstants::Mission::MAIN, Make<MissionPopupArguments>(page), inToken);
    }
    for (const auto& [type, page] : NOTICE_PAGES) {
        if (type == inBannerType)
            return Untyped(WebViewPopupManager::ShowNoticePopup(page));
    }
    throw std::out_of_range(Format("inBannerType: {}", int(inBannerType)));
}

}
