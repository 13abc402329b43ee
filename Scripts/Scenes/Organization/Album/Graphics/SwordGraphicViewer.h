#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Organization/Album/AlbumConstants.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"

namespace Engine {
class AudioClip;
class Button;
class ScrollSnap;
}

namespace Morvek {

class AlbumSwordData;
class PageIndicator;
class SwordGraphicSelector;

// The picture side of a sword's page: a panel for each graphic that the player has opened, turned by swiping, by
// arrows, by dots or from the selector.
class SwordGraphicViewer final : public Component {
    COMPONENT(SwordGraphicViewer, Component)
public:
    // Its sound and the templates of its panels.
    void SetAssetLoad(std::vector<Asset>& ioAssetList);

    // Begins with the first graphic. The panels fill themselves from that loader.
    void Show(const AlbumSwordData& inSword, const Shared<AsyncAssetLoadController>& inLoader);
    void Clear();

private:
    void awake() override;
    void addPanel(int inSwordId, SwordGraphic inGraphic, const Shared<AsyncAssetLoadController>& inLoader);
    GameObject& portraitTemplate(int inSwordId, SwordGraphic inGraphic) const;
    void feed(FeedDir inDirection);
    void goTo(SwordGraphic inGraphic);
    void onPanelReached(int inPanel);
    void turnTo(int inPanel);

    Ref<ScrollSnap> m_scrollSnap;
    Ref<Button> m_prevButton, m_nextButton;
    Ref<PageIndicator> m_pageIndicator;
    Ref<SwordGraphicSelector> m_swordGraphicSelector;

    Ref<AudioClip> m_pageFeedSeClip;
    Ref<GameObject> m_cardTemplate, m_fullBodyTemplate, m_upperBodyTemplate;
    Ref<GameObject> m_fullBodyWebGLTemplate, m_upperBodyWebGLTemplate; // only in a browser
    std::vector<SwordGraphic> m_graphics;                              // by panel
    int m_currentSwordGraphicListIndex = 0;
};

}
