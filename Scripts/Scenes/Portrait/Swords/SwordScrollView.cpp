/*
 * Keeps the swords of a list together with the atlases of their portraits, and finds sprites in
 * them. Replies are merged by serial id, while portraits are stored by sword id, so several swords
 * can share one atlas. Swords must be merged before SetAssetLoad, and their pictures loaded before
 * a sprite is looked up. Derived lists steer it through the check methods, which decide who is
 * skipped, added or given a portrait.
 */
#include "Scripts/Scenes/Portrait/Swords/SwordScrollView.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(SwordScrollView)

namespace {

using Type = AssetPathUtil::TypeEnum;

constexpr std::string_view TYPE_SWORD = "sword";
constexpr std::string_view SERIAL_ID = "serial_id";

}

// ---- Pictures.

void SwordScrollView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::Portrait::ICON_ATLAS_PATH, Type::spriteatlas),
        m_portraitIconBgAtlas);
    setIconLoadList(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleScenePath("Scrollbar/SwordItemIcon", Type::prefab),
                             m_scrollItemPrefab);
}

void SwordScrollView::setIconLoadList(std::vector<Asset>& ioAssetList)
{
    std::set<int> asked;
    for (const SwordPtr& sword : m_swordList) {
        const int id = sword->SwordId;
        // Two swords with the same sword id ask for one atlas. The exception is checked first, so
        // a sword that is left out doesn't use up the id for another who needs it.
        if (!checkLoadException(*sword) || !asked.insert(id).second)
            continue;
        ioAssetList.emplace_back(SwordData::GetPortraitPath(id), [self = Ref(this), id](SpriteAtlas* atlas) {
            // Loading may end after the list is gone, so the reference is tested before the atlas
            // is stored.
            if (self)
                self->m_iconAtlasDict[id] = atlas;
        });
    }
}

Sprite* SwordScrollView::GetPortraitIconBySwordData(const SwordBaseData& inSword) const
{
    return m_iconAtlasDict.at(inSword.SwordId)->Find(SwordData::GetStringId(inSword.SwordId));
}

Sprite* SwordScrollView::GetIconRarityBackgroundBySword(const SwordBaseData& inSword) const
{
    return m_portraitIconBgAtlas->Find("rarity_bg" + AssetPathUtil::toPadLeft(inSword.Rarity, 2));
}

Sprite* SwordScrollView::GetIconFrame() const { return m_portraitIconBgAtlas->Find("Chara_frame"); }
Sprite* SwordScrollView::GetSelectFrame() const { return m_portraitIconBgAtlas->Find("SelectFrame"); }
Sprite* SwordScrollView::getUltimateImage() const { return m_portraitIconBgAtlas->Find("Chara_Kiwame"); }

// ---- Swords.

template<class Source>
void SwordScrollView::mergeSword(int inSerialId, const Source& inSource)
{
    if (checkBaseException(inSerialId))
        return;
    // A known sword is updated in place and stays the same object, so m_swordDict, which is keyed
    // by pointer, still finds his item. checkAddException isn't asked about him again.
    if (const SwordPtr known = FindBySerialId(m_swordList, inSerialId)) {
        known->UpdateData(inSource);
        return;
    }
    // The check needs a finished sword, so he is built first and dropped if refused.
    if (SwordPtr sword = Make<SwordBaseData>(inSource); checkAddException(*sword))
        m_swordList.push_back(std::move(sword));
}

void SwordScrollView::setupSwordData(const JsonValue& inReply)
{
    for (const auto& [number, sword] : JsonUtil::ToNumbered(inReply[TYPE_SWORD]))
        mergeSword(JsonUtil::toInt(sword[SERIAL_ID]), sword);
}

void SwordScrollView::setupSwordData(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    for (const auto& [key, sword] : inSwords)
        mergeSword(sword.serial_id, sword);
}

void SwordScrollView::clearJsonData(const JsonValue& inReply)
{
    // A reply without swords leaves the list as it was. After clearing, a sword who comes back is
    // a new object, even with the same serial id.
    if (inReply.Contains(TYPE_SWORD))
        m_swordList.clear();
}

}
