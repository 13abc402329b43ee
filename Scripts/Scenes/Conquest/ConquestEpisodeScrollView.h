#pragma once

#include "Scripts/Scenes/Conquest/ConquestOverview.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"

namespace Engine {
class Button;
class Sprite;
}

namespace Morvek {

class EpisodeItemView;

// A cell of the list below. View: Conquest/EraCell.
class ConquestEpisodeScrollViewItem final : public AbstractScrollviewItem {
    COMPONENT(ConquestEpisodeScrollViewItem, AbstractScrollviewItem)

public:
    Ref<EpisodeItemView> EpisodeView;
};

// The eras of the expeditions, the limited ones first, of which one is selected by a tap or with the arrows.
class ConquestEpisodeScrollView final : public AbstractScrollview {
    COMPONENT(ConquestEpisodeScrollView, AbstractScrollview)

public:
    // Before SetAssetLoad, and again when eras may have opened.
    void UpdateResponseData(ConquestOverview inOverview);
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    // Selects the first. The season's icons must be loaded too.
    void InitializeScrollview() override;

    const Observable<Shared<EpisodeItemData>>& OnPressSelectEpisodeObservable() const
    {
        return m_onPressSelectEpisodeSubject;
    }

private:
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;

    std::vector<int> episodeIds() const; // in the order of the list
    Shared<EpisodeItemData> makeEntry(int inEpisodeId);
    bool isOpen(int inEpisodeId) const;
    Sprite* seasonIconOf(int inEpisodeId) const;

    void select(int inIndex);
    void step(int inDirection);
    void updateArrows();

    Ref<Button> m_leftButton, m_rightButton;

    ConquestOverview m_overview;
    std::map<int, Ref<Sprite>> m_pictures; // by era
    std::vector<Shared<EpisodeItemData>> m_itemList;
    int m_currentSelectedEpisode = 0; // in the list
    int m_maxClickableEpisode = 0;    // so many from its front can be reached
    Subject<Shared<EpisodeItemData>> m_onPressSelectEpisodeSubject;
};

}
