/*
 * Shows a sword's unlocked graphics as panels of a scroll and keeps the selector and the page dots
 * in step with it. A change of panel by swipe, arrow, dot or selector goes through turnTo, which
 * stores the index, updates both controls and plays the page sound. Panel i shows m_graphics[i],
 * and the ways from graphic to panel and back rely on that order. The templates listed by
 * SetAssetLoad must be loaded before Show makes panels from them.
 */
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicViewer.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicPanels.h"
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicSelector.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Pages/PageIndicator.h"

namespace Morvek {

VIEW(SwordGraphicViewer, m_scrollSnap, m_prevButton, m_nextButton, m_pageIndicator, m_swordGraphicSelector)

void SwordGraphicViewer::awake()
{
    // The scroll reports a panel both when it is being selected and when it is centred. The
    // handler compares it with the stored index, so the second report of the same panel does
    // nothing.
    answer(m_scrollSnap->Selecting(), &SwordGraphicViewer::onPanelReached);
    answer(m_scrollSnap->Centred(), &SwordGraphicViewer::onPanelReached);
    answer(m_prevButton, [this] { feed(FeedDir::Prev); });
    answer(m_nextButton, [this] { feed(FeedDir::Next); });
    answer(m_swordGraphicSelector->OnSelectedChangedByClickObservable(), &SwordGraphicViewer::goTo);
    // A dot's index is the value of a SwordGraphic and not a panel index, so it goes through goTo,
    // which ignores graphics that have no panel.
    answer(m_pageIndicator->OnSelectedObservable(), [this](int dot) { goTo(SwordGraphic(dot)); });
}

void SwordGraphicViewer::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    constexpr int PAGE_FEED_SE = 4;
    const auto path = [](const char* name) {
        return AssetPathUtil::GetAssetbundleScenePath(name, AssetPathUtil::TypeEnum::prefab);
    };
    ioAssetList.emplace_back(AssetPathUtil::GetSEPath(PAGE_FEED_SE, true), m_pageFeedSeClip);
    ioAssetList.emplace_back(path(AlbumConstants::SWORDGRAPHIC_FILENAME_UI_PREFAB_CARD), m_cardTemplate);
    ioAssetList.emplace_back(path(AlbumConstants::SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_FULLBODY),
                             m_fullBodyTemplate);
    ioAssetList.emplace_back(path(AlbumConstants::SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_UPPERBODY),
                             m_upperBodyTemplate);
    if (!DeviceData::IsPlatformWebGL())
        return;
    ioAssetList.emplace_back(path(AlbumConstants::SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_FULLBODY_WEBGL),
                             m_fullBodyWebGLTemplate);
    ioAssetList.emplace_back(path(AlbumConstants::SWORDGRAPHIC_FILENAME_UI_PREFAB_PORTRAIT_UPPERBODY_WEBGL),
                             m_upperBodyWebGLTemplate);
}

void SwordGraphicViewer::Show(const AlbumSwordData& inSword, const Shared<AsyncAssetLoadController>& inLoader)
{
    Clear();
    m_graphics = inSword.UnlockedSwordGraphicList();
    for (const SwordGraphic graphic : m_graphics)
        addPanel(inSword.SwordId(), graphic, inLoader);
    // Clear has set the stored index to 0, so a report of panel 0 from this jump counts as no
    // change and plays no page sound.
    m_scrollSnap->JumpToPanel(0);

    const std::vector<SwordGraphic> existing = inSword.AllSwordGraphicList();
    m_pageIndicator->SetPageCount(AlbumConstants::SWORDGRAPHIC_COUNT);
    // There is a dot for each SwordGraphic value, and those without a panel are marked invalid.
    // With values 0 and 2 unlocked out of three, dot 1 is invalid and panel 1 belongs to dot 2.
    for (int dot = 0; dot < AlbumConstants::SWORDGRAPHIC_COUNT; ++dot)
        m_pageIndicator->SetPageInvalid(
            dot, !Contains(existing, SwordGraphic(dot)) || !Contains(m_graphics, SwordGraphic(dot)));
    m_pageIndicator->SwitchActivePageByValidPageIndex(0);

    m_swordGraphicSelector->Close();
    // front() on an empty vector is undefined, hence the test. Otherwise the first graphic is the
    // one on panel 0.
    m_swordGraphicSelector->SetSelectableSwordGraphicList(
        m_graphics, m_graphics.empty() ? std::nullopt : std::optional(m_graphics.front()));
    m_swordGraphicSelector->SetSwordSymbol(inSword);
}

void SwordGraphicViewer::Clear()
{
    while (m_scrollSnap->PanelCount() > 0)
        m_scrollSnap->RemovePanel(m_scrollSnap->PanelCount() - 1);
    m_graphics.clear();
    m_currentSwordGraphicListIndex = 0;
}

void SwordGraphicViewer::addPanel(int inSwordId, SwordGraphic inGraphic,
                                  const Shared<AsyncAssetLoadController>& inLoader)
{
    const bool isCard = inGraphic == SwordGraphic::Card;
    // The lambda holds its arguments by reference, so it may only run while addPanel is still on
    // the stack.
    m_scrollSnap->AddPanel([&](GameObject& parent) {
        GameObject& panel = ObjectUtil::InstantiatePrefabToObject(
            isCard ? *m_cardTemplate : portraitTemplate(inSwordId, inGraphic), parent);
        panel.SetName(std::string(EnumName(inGraphic)));
        if (isCard)
            panel.GetComponent<SwordGraphicCard>()->LoadAndShow(inSwordId, inLoader);
        else
            panel.GetComponent<AbstractSwordGraphicPortrait>()->LoadAndShow(
                inSwordId, AlbumConstants::ToSwordPortraitType(inGraphic), inLoader);
    });
}

// The pictures for browsers are packed apart. Without them, those for phones do.
GameObject& SwordGraphicViewer::portraitTemplate(int inSwordId, SwordGraphic inGraphic) const
{
    const bool isFullBody = AlbumConstants::IsFullBody(inGraphic);
    const Ref<GameObject>& browser = isFullBody ? m_fullBodyWebGLTemplate : m_upperBodyWebGLTemplate;
    if (browser
        && browser->GetComponent<AbstractSwordGraphicPortrait>()->IsPacked(
            inSwordId, AlbumConstants::ToSwordPortraitType(inGraphic)))
        return *browser;
    return isFullBody ? *m_fullBodyTemplate : *m_upperBodyTemplate;
}

void SwordGraphicViewer::feed(FeedDir inDirection)
{
    // Without panels there is nothing to turn to, and turnTo would throw from m_graphics.at.
    if (m_graphics.empty())
        return;
    if (inDirection == FeedDir::Prev)
        m_scrollSnap->GoToPreviousPanel();
    else
        m_scrollSnap->GoToNextPanel();
    turnTo(m_scrollSnap->TargetPanel());
}

void SwordGraphicViewer::goTo(SwordGraphic inGraphic)
{
    // The position in m_graphics is the panel index: with values 0 and 2 unlocked, a pick of value
    // 2 is found at position 1 and goes to panel 1. A locked graphic isn't found, and nothing
    // turns.
    const auto found = std::ranges::find(m_graphics, inGraphic);
    if (found == m_graphics.end())
        return;
    m_scrollSnap->GoToPanel(int(found - m_graphics.begin()));
    // This goes through the comparison in onPanelReached, so if the scroll has already reported
    // the panel, there is no second turn.
    onPanelReached(m_scrollSnap->TargetPanel());
}

void SwordGraphicViewer::onPanelReached(int inPanel)
{
    if (inPanel != m_currentSwordGraphicListIndex)
        turnTo(inPanel);
}

void SwordGraphicViewer::turnTo(int inPanel)
{
    m_currentSwordGraphicListIndex = inPanel;
    m_swordGraphicSelector->SetSelected(m_graphics.at(size_t(inPanel)));
    m_pageIndicator->SwitchActivePageByValidPageIndex(inPanel);
    MorvekSoundManager::PlaySe(m_pageFeedSeClip);
}

}
