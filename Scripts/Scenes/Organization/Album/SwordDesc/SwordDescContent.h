/*
 * Ties a sword's page together: the model picks and loads swords, one view shows the texts, rows
 * and crests, and the graphic viewer shows the pictures. The model's current index is the one
 * place that says which sword is shown, and no member here keeps a copy of it.
 */
#pragma once

#include "Scripts/Scenes/Organization/Album/AbstractAlbumContent.h"
#include "Scripts/Scenes/Organization/Album/SwordDesc/SwordDescContentModel.h"

namespace Morvek {

class SogonScrollViewItem;
class SwordDescContentView;
class SwordGraphicViewer;

// The page of one sword, whose id is the parameter of its activation. The album's header leads to the neighbours, the
// way back to the cards.
class SwordDescContent final : public AbstractAlbumContent {
    COMPONENT(SwordDescContent, UIContent)
private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onFirstActive(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    void onShown() override;
    Task<> onInactive(CancellationToken inToken) override;
    void onDestroy() override;

    void connectRows();
    Task<> showSwordDesc(int inIndex, CancellationToken inToken);
    void showNumbers() const;
    Task<> onSwordFeedButtonClicked(FeedDir inDirection, CancellationToken inToken);

    void onSogonScrollViewItemCreated(const Ref<SogonScrollViewItem>& inRow);
    void onSogonScrollViewItemRefresh(const Ref<SogonScrollViewItem>& inRow) const;
    Task<> onSogonScrollViewItemClicked(int inIndex, CancellationToken inToken);
    Task<> useSogonki(SwordSogonData inSogon, CancellationToken inToken);

    Ref<SwordDescContentView> m_view;
    Ref<SwordGraphicViewer> m_graphicViewer;
    // Null until onFirstActive, which is why onDestroy tests it.
    Shared<SwordDescContentModel> m_model;
    // Set on each activation and handed back in onInactive to clear the action.
    int m_historyBackActionId = 0;
};

}
