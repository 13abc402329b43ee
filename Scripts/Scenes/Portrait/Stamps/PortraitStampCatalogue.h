#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitTouchStampEvent.h"

namespace Engine {
class SpriteAtlas;
}

namespace Morvek {

class Asset;
class PortraitCategoryItem;
class PortraitScrollDrag;
class PortraitStampScrollView;
struct PortraitIndexApi;

// The drawer of stamps: those of the game by their categories, those that the castle has earned, the pins of the
// player's walks, and before all the ones that he used last.
class PortraitStampCatalogue final : public Component {
    COMPONENT(PortraitStampCatalogue, Component)
public:
    using Stamp = PortraitTouchStampEvent::Look;

    static constexpr size_t ICON_RECENT_AMOUNT = 15;
    static constexpr int ICON_RECENT_CATEGORY = -1;

    void Initialize(); // with the recent stamps of earlier visits
    void UpdateData(const PortraitIndexApi& inReply);
    // Pictures and drawer, once in a visit.
    Task<> Load(CancellationToken inToken);

    const Observable<Stamp>& OnChosen() const { return m_chosen; }
    GameObject& TemplateOf(const Stamp& inStamp) const; // of a stamp on a picture
    void AddToRecent(const Stamp& inStamp);
    PortraitScrollDrag& Drawer() const { return *m_portraitScrollDrag; }

private:
    struct RecentStamp {
        std::string Sprite;
        int Category = 0;

        bool operator==(const RecentStamp&) const = default;
        RECORD(RecentStamp, Sprite, Category)
    };

    std::vector<int> categories() const; // each once: those of the game, the earned ones, those of walks
    std::vector<Asset> assets();
    void buildDrawer();
    void choose(int inCategory);
    void showStamps();

    std::vector<Stamp> stampsOf(int inCategory) const;
    std::optional<Stamp> stampOf(int inCategory, const std::string& inName, bool inMustBeReleased) const;
    std::optional<Stamp> pinOf(int inCategory, int inSwordId) const;

    Ref<RectTransform> m_editScrollbarUiRect;
    Ref<GameObject> m_editScrollbarCategoryGo;
    Ref<GameObject> m_editScrollbarStampSelectGo;
    Ref<PortraitScrollDrag> m_portraitScrollDrag;

    std::vector<int> m_limitedCategoryList;
    std::vector<int> m_limitedStampIdList;
    std::vector<int> m_walkStampCategoryList;
    std::vector<int> m_pinSwordIdList;          // one for each pin
    std::vector<RecentStamp> m_recentStampList; // the newest first

    bool m_isLoaded = false;
    std::map<int, Ref<SpriteAtlas>> m_stampSpriteAtlasDic;
    std::map<int, Ref<Sprite>> m_categorySpriteDic;
    std::map<int, Ref<Sprite>> m_pinSpriteDic; // by sword
    Ref<GameObject> m_stampMovePrefab;
    Ref<GameObject> m_stampPinMovePrefab;
    Ref<GameObject> m_commonScrollViewPrefab;
    Ref<GameObject> m_categoryScrollPrefab;
    Ref<GameObject> m_categoryIconPrefab;
    Ref<GameObject> m_stampScrollPrefab;
    Ref<GameObject> m_stampIconPrefab;

    Ref<PortraitStampScrollView> m_stampScroll;
    std::vector<Ref<PortraitCategoryItem>> m_categoryItemList;
    int m_currentCategory = ICON_RECENT_CATEGORY;
    Subject<Stamp> m_chosen;
};

}
