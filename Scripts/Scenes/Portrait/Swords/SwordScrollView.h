#pragma once

#include "Scripts/Widgets/Lists/BaseScrollView.h"

namespace Engine {
class JsonValue;
class Sprite;
class SpriteAtlas;
}

namespace Morvek {

class Asset;
class SwordBaseData;
struct AbstractEmptyApi;
struct RSwordAndEquip;

// A grid of swords' portraits, without recycling. It keeps the swords and their pictures; a derived list makes the
// items. Only the portrait screen has one; others have a ScrollviewSword.
class SwordScrollView : public BaseScrollView {
    COMPONENT(SwordScrollView, BaseScrollView)
public:
    using SwordPtr = Shared<SwordBaseData>;

    // The frames, the portraits of the swords that it has now, and the scene's item.
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList);
    virtual void UpdateData(const AbstractEmptyApi& inReply, bool inCanClearData) { setupSwordData(inReply); }

    // Throws for a sword whose portrait was never loaded.
    Sprite* GetPortraitIconBySwordData(const SwordBaseData& inSword) const;
    Sprite* GetIconRarityBackgroundBySword(const SwordBaseData& inSword) const;
    Sprite* GetIconFrame() const;
    Sprite* GetSelectFrame() const;

protected:
    Sprite* getUltimateImage() const;
    void setIconLoadList(std::vector<Asset>& ioAssetList);

    // Swords that it knows by their serial ids are brought up to date, the others appended.
    virtual void setupSwordData(const JsonValue& inReply);
    virtual void setupSwordData(const OrderedMap<int, RSwordAndEquip>& inSwords);
    virtual void setupSwordData(const AbstractEmptyApi& inReply) { }
    // Empties the list when the reply brings swords.
    virtual void clearJsonData(const JsonValue& inReply);

    virtual bool checkBaseException(int inSerialId) const { return false; }              // true: the sword is skipped
    virtual bool checkAddException(const SwordBaseData& inSword) const { return true; }  // true: it is added
    virtual bool checkLoadException(const SwordBaseData& inSword) const { return true; } // true: its portrait is loaded

    std::vector<SwordPtr> m_swordList;
    std::map<const SwordBaseData*, Ref<BaseScrollItem>> m_swordDict; // filled by the derived list
    std::map<int, Ref<SpriteAtlas>> m_iconAtlasDict;                 // by sword id
    Ref<SpriteAtlas> m_portraitIconBgAtlas;
    Ref<GameObject> m_scrollItemPrefab;

private:
    template<class Source>
    void mergeSword(int inSerialId, const Source& inSource);
};

}
