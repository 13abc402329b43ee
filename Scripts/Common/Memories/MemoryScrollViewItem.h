/*
 * Declares a row of the scene list and the sword icon inside it. An icon is filled in two steps:
 * Load requests its sprites from the caller's loader, and Set shows the handlers that come back.
 * The row is initialised once and then given one scene after another, each with handlers that the
 * caller has already loaded. A press on its button leaves the row as a scene id.
 */
#pragma once

#include "Scripts/Common/Memories/MemoryItemData.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Button;
class CanvasGroup;
class Text;
}

namespace Morvek {

class AsyncAtlasLoadController;

// A sword's face on the ground of its rarity. View: UI/Memory/MemorySwordIcon.
class MemorySwordIcon final : public Component {
    COMPONENT(MemorySwordIcon, Component)
public:
    struct SwordIcon {
        Shared<AsyncImage::Handler> IconHandler;
        Shared<AsyncImage::Handler> BackgroundHandler;
        Shared<AsyncImage::Handler> KiwameHandler; // only of a sword that is back from its training
    };

    // Static, so that the handlers can be had before there is an icon to show them.
    static SwordIcon Load(AsyncAtlasLoadController& ioLoader, int inSwordId);
    void Set(const SwordIcon& inIcon);

private:
    Ref<AsyncImage> m_iconImage;
    Ref<AsyncImage> m_backgroundImage;
    Ref<AsyncImage> m_kiwameImage;
};

// The row of one scene. View: UI/Memory/MemoryItem.
class MemoryScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(MemoryScrollViewItem, AbstractScrollViewGenericsItem)
public:
    // Once for each row object, before it is used, however many scenes it shows later.
    void Initialize();
    void Set(const MemoryItemData& inEntry, const std::vector<MemorySwordIcon::SwordIcon>& inIcons);

    const Observable<int>& OnSelectObservable() const { return m_onSelectSubject; } // its scene id

private:
    void showEpisode(const MemoryItemData& inEntry);
    void showRegion(const MemoryItemData& inEntry);
    void showIcons(const std::vector<MemorySwordIcon::SwordIcon>& inIcons);

    Ref<Text> m_numberText;
    Ref<Text> m_titleText;
    Ref<Text> m_nameText;
    Ref<Text> m_swordConditionText;
    // Made transparent as a whole when the entry's description isn't to be seen.
    Ref<CanvasGroup> m_information;
    Ref<GameObject> m_episode;
    Ref<Text> m_episodeText;
    Ref<Text> m_episodeNumberText;
    Ref<GameObject> m_region;
    Ref<Text> m_regionTitleText;
    Ref<Text> m_regionText;
    Ref<Text> m_regionNumberText;
    // Inactive when the entry has no condition text.
    Ref<GameObject> m_condition;
    Ref<Text> m_conditionText;
    Ref<GameObject> m_iconList;
    // Copied under m_iconList once for each sword.
    Ref<GameObject> m_swordIconPrefab;
    Ref<Button> m_selectButton;
    // Active while the scene isn't opened.
    Ref<GameObject> m_mask;

    // The scene shown at present, which a press sends; 0 until the first Set.
    int m_sceneId = 0;
    Subject<int> m_onSelectSubject;
};

}
