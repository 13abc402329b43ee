/*
 * Gathers the stamps that the player may use and offers them in a drawer with a tab for each
 * category. Initialize reads the recent ones from the preferences, UpdateData adds what the
 * server's reply grants, and Load derives from those lists which pictures to fetch, then builds
 * the tabs. UpdateData therefore belongs before Load, which does its work once. A tapped tab leads
 * through choose to showStamps, a tapped stamp goes out through m_chosen, and its user hands it
 * back to AddToRecent.
 */
#include "Scripts/Scenes/Portrait/Stamps/PortraitStampCatalogue.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/Json.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/MasterTable/Castle/OtomoStampMasterTable.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitScrollDrag.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitStampItems.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"

namespace Morvek {

VIEW(PortraitStampCatalogue, m_editScrollbarUiRect, m_editScrollbarCategoryGo, m_editScrollbarStampSelectGo,
     m_portraitScrollDrag)

namespace {

using Paths = AssetData::Scenes::Portrait;
using Type = AssetPathUtil::TypeEnum;
using Keys = PlayerPrefsKeyData;

std::string scenePath(std::string_view inPath, Type inType)
{
    return AssetPathUtil::GetAssetbundleScenePath(inPath, inType);
}

std::string pathOfCategory(std::string_view inPath, int inCategory, Type inType)
{
    // Category 7 puts 0007 in the place of {0}; the language is filled in next, and the scene's
    // path is made from the result.
    const std::string path = Strings::Replace(inPath, "{0}", Format("{:04}", inCategory));
    return scenePath(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path), inType);
}

// The name of a stamp's sprite in its atlas: 7 becomes 007. toNumber leads back to 7, and gives 0
// for a name that isn't a number.
std::string nameOf(int inStampId) { return Format("{:03}", inStampId); }
int toNumber(const std::string& inName) { return int(Strings::ToInteger(inName).value_or(0)); }

// None for a stamp that the game doesn't know, or not yet: the server may be ahead of it.
const OtomoStampMaster* earnedStamp(int inStampId)
{
    try {
        return OtomoStampMasterTable::GetLimitedCategory(inStampId);
    } catch (const std::out_of_range&) {
        return nullptr;
    }
}

}

// ---- What there is.

void PortraitStampCatalogue::Initialize()
{
    try {
        Json::Read(SaveUtill::GetString(Keys::STAMP_RECENT_DATA, "[]"), m_recentStampList);
    } catch (const std::exception&) {
        m_recentStampList.clear(); // damaged: the player begins anew
    }
}

void PortraitStampCatalogue::UpdateData(const PortraitIndexApi& inReply)
{
    for (const auto& [key, stamp] : inReply.stamp) {
        if (const OtomoStampMaster* const row = earnedStamp(stamp.stamp_id)) {
            // Many stamps share a category, but it may have only one tab, so the category is added
            // once and the id each time.
            AddOnce(m_limitedCategoryList, row->CategoryId);
            m_limitedStampIdList.push_back(row->StampId);
        }
    }
    if (!inReply.walk)
        return;
    for (const auto& pin : inReply.walk->pin) {
        // The row gives a pin its category only; its picture comes from the sword.
        if (const OtomoStampMaster* const row = earnedStamp(pin.stamp_id)) {
            AddOnce(m_walkStampCategoryList, row->CategoryId);
            m_pinSwordIdList.push_back(pin.sword_id);
        }
    }
}

std::vector<int> PortraitStampCatalogue::categories() const
{
    std::vector<int> all = OtomoStampMasterTable::GetCategories();
    // If the game has 1 and 2, the castle earned in 2 and 5, and the walks use 9, the result is 1,
    // 2, 5, 9.
    for (const auto& list : {m_limitedCategoryList, m_walkStampCategoryList}) {
        for (const int category : list)
            AddOnce(all, category);
    }
    return all;
}

// ---- The drawer.

std::vector<Asset> PortraitStampCatalogue::assets()
{
    // Pairs each path with the member that is to receive the asset. The entries made in the maps
    // on the way keep their addresses while more are added, as std::map guarantees.
    std::vector<Asset> assets;
    const auto addPrefab = [&](std::string_view path, Ref<GameObject>& prefab) {
        assets.emplace_back(scenePath(path, Type::prefab), prefab);
    };
    addPrefab(Paths::STAMP_MOVE, m_stampMovePrefab);
    // Without pins this prefab stays empty. TemplateOf can still rely on it, because pinOf yields
    // a stamp only for a sword whose picture was requested below.
    if (!m_pinSwordIdList.empty())
        addPrefab(Paths::STAMP_PIN_MOVE, m_stampPinMovePrefab);
    assets.emplace_back(AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::ScrollBar::SCROLLVIEW, Type::prefab),
                        m_commonScrollViewPrefab);
    for (const int category : categories()) {
        // Walk categories have no atlas of their own, since their stamps are drawn with the pin
        // pictures of swords.
        if (!Contains(m_walkStampCategoryList, category))
            assets.emplace_back(pathOfCategory(Paths::STAMP_ATLAS, category, Type::spriteatlas),
                                m_stampSpriteAtlasDic[category]);
        assets.emplace_back(pathOfCategory(Paths::CATEGORY_ICON_IMG, category, Type::png),
                            m_categorySpriteDic[category]);
    }
    // Several pins may belong to one sword, and the set asks for its picture once: 12, 7, 12 loads
    // 7 and 12.
    for (const int swordId : std::set<int>(m_pinSwordIdList.begin(), m_pinSwordIdList.end()))
        assets.emplace_back(SwordData::GetPinSpritePath(swordId), m_pinSpriteDic[swordId]);
    // The recent tab is no category of the master table, so its icon is filed under
    // ICON_RECENT_CATEGORY, where buildDrawer looks it up like the others.
    assets.emplace_back(scenePath(Paths::CATEGORY_ICON_FAVORITE_IMG, Type::png),
                        m_categorySpriteDic[ICON_RECENT_CATEGORY]);
    addPrefab(Paths::STAMP_ICON, m_stampIconPrefab);
    addPrefab(Paths::STAMP_SCROLL, m_stampScrollPrefab);
    addPrefab(Paths::CATEGORY_ICON, m_categoryIconPrefab);
    addPrefab(Paths::CATEGORY_SCROLL, m_categoryScrollPrefab);
    return assets;
}

Task<> PortraitStampCatalogue::Load(CancellationToken inToken)
{
    if (m_isLoaded)
        co_return;
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(assets(), inToken);
    buildDrawer();
    // Set at the very end, so that a load that was broken off can be tried again.
    m_isLoaded = true;
}

void PortraitStampCatalogue::buildDrawer()
{
    BaseScrollArgument arguments {
        .ScrollMovementType = ScrollMovement::Clamped, .CanAutoHideScrollbar = true, .CanRemoveScrollbar = true};
    // The list has to exist before the drag area is set up, because that moves the drawer to its
    // middle height and tells the list about it.
    m_stampScroll = &BaseScrollView::CreateScrollView<PortraitStampScrollView>(
        *m_commonScrollViewPrefab, *m_editScrollbarStampSelectGo, *m_stampScrollPrefab, arguments);
    m_portraitScrollDrag->InitializeDragArea(*m_editScrollbarUiRect, m_editScrollbarCategoryGo->GetRectTransform(),
                                             *m_stampScroll);

    arguments.ScrollType = BaseScrollArgument::ScrollTypeEnum::Horizontal;
    auto& tabs = BaseScrollView::CreateScrollView(*m_commonScrollViewPrefab, *m_editScrollbarCategoryGo,
                                                  *m_categoryScrollPrefab, arguments);
    std::vector<int> shown = categories();
    // Picked before the recent tab is put in front: categories 3 and 5 give the tabs -1, 3, 5, and
    // the drawer starts on 3. Without any category it starts on the recent ones.
    m_currentCategory = shown.empty() ? ICON_RECENT_CATEGORY : shown.front();
    shown.insert(shown.begin(), ICON_RECENT_CATEGORY);
    for (const int category : shown) {
        auto& tab = *tabs.AddItem<PortraitCategoryItem>(*m_categoryIconPrefab);
        tab.InitializeCategory(category, m_categorySpriteDic[category]);
        answer(tab.OnButtonPressObservable(), &PortraitStampCatalogue::choose);
        m_categoryItemList.push_back(&tab);
    }
    tabs.UpdateScroll();
    showStamps();
}

void PortraitStampCatalogue::choose(int inCategory)
{
    // A tap on the tab that is already chosen doesn't build the list again, but it still opens the
    // drawer.
    if (std::exchange(m_currentCategory, inCategory) != inCategory)
        showStamps();
    m_portraitScrollDrag->AnimateToTop();
}

void PortraitStampCatalogue::showStamps()
{
    m_stampScroll->ResetItems();
    for (const Stamp& stamp : stampsOf(m_currentCategory)) {
        // The callback takes its own copy of the stamp, as the vector from stampsOf is gone after
        // the loop.
        m_stampScroll->AddItem<PortraitStampItem>(*m_stampIconPrefab)
            ->InitializeStamp(stamp.sprite, stamp.isPin, [this, stamp] { m_chosen.Send(stamp); });
    }
    m_stampScroll->UpdateScroll();
    for (const Ref<PortraitCategoryItem>& tab : m_categoryItemList)
        tab->SetAvailable(m_currentCategory);
}

GameObject& PortraitStampCatalogue::TemplateOf(const Stamp& inStamp) const
{
    return inStamp.isPin ? *m_stampPinMovePrefab : *m_stampMovePrefab;
}

// ---- Stamps. One without a picture is left out.

std::vector<PortraitStampCatalogue::Stamp> PortraitStampCatalogue::stampsOf(int inCategory) const
{
    std::vector<Stamp> stamps;
    const auto add = [&stamps](std::optional<Stamp> stamp) {
        if (stamp)
            stamps.push_back(std::move(*stamp));
    };
    // Walk categories are asked about before earned ones, so one that is in both lists shows pins;
    // that matches assets, which loads no atlas for it.
    if (inCategory == ICON_RECENT_CATEGORY) {
        for (const RecentStamp& recent : m_recentStampList) {
            // A pin is saved with its sword's number as its name, hence the way back through
            // toNumber. Entries that can't be shown now are skipped here but stay in the saved
            // list.
            add(Contains(m_walkStampCategoryList, recent.Category) ? pinOf(recent.Category, toNumber(recent.Sprite))
                                                                   : stampOf(recent.Category, recent.Sprite, true));
        }
    } else if (Contains(m_walkStampCategoryList, inCategory)) {
        for (const int swordId : m_pinSwordIdList)
            add(pinOf(inCategory, swordId));
    } else if (Contains(m_limitedCategoryList, inCategory)) {
        // Ids from all earned categories are tried, and stampOf drops those that have no picture
        // or no row in this one.
        for (const int id : m_limitedStampIdList)
            add(stampOf(inCategory, nameOf(id), false));
    } else {
        auto rows = OtomoStampMasterTable::GetReleasedStamp(inCategory);
        // Stable, so rows with the same OrderNum keep the order of the table.
        std::ranges::stable_sort(rows, {}, &OtomoStampMaster::OrderNum);
        for (const OtomoStampMaster* row : rows)
            add(stampOf(inCategory, nameOf(row->StampId), false));
    }
    return stamps;
}

std::optional<PortraitStampCatalogue::Stamp> PortraitStampCatalogue::stampOf(int inCategory, const std::string& inName,
                                                                             bool inMustBeReleased) const
{
    const auto atlas = Find(m_stampSpriteAtlasDic, inCategory);
    Sprite* const sprite = atlas ? (*atlas)->Find(inName) : nullptr;
    // Only recent stamps ask for a released row, since they come from saved data. The other
    // callers pass ids that were already picked as released or earned.
    const auto* const row = OtomoStampMasterTable::GetData(inCategory, toNumber(inName), inMustBeReleased);
    if (!sprite || !row)
        return {};
    return Stamp {sprite, inName, inCategory, row->ReverseFlag != 0};
}

std::optional<PortraitStampCatalogue::Stamp> PortraitStampCatalogue::pinOf(int inCategory, int inSwordId) const
{
    // Only swords in the current pins have a picture here, so a recent pin whose sword is no
    // longer among them drops out.
    const auto sprite = Find(m_pinSpriteDic, inSwordId);
    if (!sprite)
        return {};
    return Stamp {*sprite, std::to_string(inSwordId), inCategory, false, true};
}

void PortraitStampCatalogue::AddToRecent(const Stamp& inStamp)
{
    const RecentStamp entry {inStamp.name, inStamp.category};
    // Removed first, so a stamp that is used again moves to the front instead of appearing twice:
    // A, B, C becomes C, A, B after C.
    std::erase(m_recentStampList, entry);
    m_recentStampList.insert(m_recentStampList.begin(), entry);
    // A call adds one entry at most, so dropping one is enough: the sixteenth stamp pushes out the
    // oldest of fifteen.
    if (m_recentStampList.size() > ICON_RECENT_AMOUNT)
        m_recentStampList.pop_back();
    if (m_currentCategory == ICON_RECENT_CATEGORY)
        showStamps();
    // Just name and category are kept; picture and flags are looked up afresh whenever the recent
    // tab is shown.
    SaveUtill::SetString(Keys::STAMP_RECENT_DATA, Json::Write(m_recentStampList));
}

}
