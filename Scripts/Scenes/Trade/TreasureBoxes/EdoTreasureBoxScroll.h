#pragma once

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxScrollItem.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TradeEdoModel.h"

namespace Engine {
class Button;
class ScrollSnap;
}

namespace Morvek {

class PageIndicator;

// The boxes of the selected room, on pages that are turned sideways. It keeps the model's selection.
class EdoTreasureBoxScroll final : public Component {
    COMPONENT(EdoTreasureBoxScroll, Component)
public:
    static constexpr int BOXES_PER_PAGE = 15;

    void SetBundleLoad(std::vector<Asset>& ioAssetList);
    void Initialize(Shared<TradeEdoModel> inModel);
    void SetupScrollForRoom(); // on the page where boxes were opened last

    std::vector<int> ClosedBoxesOfPage() const;  // their indices
    void SetBoxesInteractable(bool inCanSelect); // what is selected can always be let go
    void SetScrollLock(bool inIsLocked);
    void ReleaseSelection();

    // Of the selected boxes, one after the other; the rewards are in that order.
    Task<> StartTreasureBoxOpenAnimation(std::vector<TreasureboxOpenApi::RGetReward> inRewards,
                                         CancellationToken inToken);
    void MarkSelectedBoxesOpened();

    const Observable<Unit>& OnBoxClickedObservable() const { return m_boxClickedSubject; }
    const Observable<Unit>& OnPageChangedObservable() const { return m_pageChangedSubject; }

private:
    void update() override;
    void onDisable() override { m_scrollInputLock.reset(); }
    void addPage(GameObject& inParent);
    void onPanelSelected(int inPage);

    Ref<ScrollSnap> m_scrollSnap;
    Ref<PageIndicator> m_pageIndicator;
    Ref<Button> m_nextButton, m_prevButton;
    Ref<GameObject> m_boxPrefab;

    Shared<TradeEdoModel> m_model;
    std::vector<Ref<EdoTreasureBoxScrollItem>> m_boxes; // of all pages, by index
    int m_page = 0;
    std::unique_ptr<InputLock> m_scrollInputLock; // until the page has come to rest
    Ref<GameObject> m_boxPagePrefab;
    Ref<AudioClip> m_pageFeedSeClip;
    EdoTreasureBoxEffects m_effects;
    Subject<> m_boxClickedSubject, m_pageChangedSubject;
};

}
