/*
 * Declares the album's card list and its stages: handlers are bound once in onInitialize, toggle
 * and order are set at the first showing, and each later showing updates the header and the cards.
 * The handlers work on the album shared with the sword's page, so many of them can be const.
 */
#pragma once

#include "Scripts/Scenes/Organization/Album/AbstractAlbumContent.h"
#include "Scripts/Scenes/Organization/Album/CardList/SwordCardScrollViewItem.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Engine {
class Toggle;
}

namespace Morvek {

class ScrollviewSortAscDesc;

// The cards of all released swords, with their filter. A card that the player has leads to the sword's page.
class SwordCardListContent final : public AbstractAlbumContent {
    COMPONENT(SwordCardListContent, UIContent)
private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onFirstActive(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    Task<> onInactive(CancellationToken inToken) override;
    void onDestroy() override;

    void onCardCreated(const Ref<SwordCardScrollViewItem>& inCard);
    void onCardRefresh(const Ref<SwordCardScrollViewItem>& inCard);
    void prefetch(const AlbumSwordData* inSword) const;
    void showLoading(bool inIsLoading);
    void showCards() const;
    void showOrder() const;

    void excludeLocked(bool inIsExcluded) const;
    void reverseOrder() const;
    Task<> chooseFilter(CancellationToken inToken);

    Ref<Toggle> m_excludeLockedToggle;
    Ref<Button> m_showConditionButton;
    Ref<ScrollviewSortAscDesc> m_sortAscDesc;
    Ref<SwordCardScrollView> m_swordCardScrollView;
    // Shared with every card; empty until onInitialize.
    Shared<AsyncAssetLoadController> m_loader;
    // Holds a value while the loader reports loading; hiding the tab clears it too.
    std::optional<RequestSpinner> m_spinner;
};

}
