/*
 * Pairs the row for an owned item with the scroll view that handles such rows. A row knows its
 * index but not its item: the popup looks that up and hands it to Show.
 */
#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class AsyncImage;
class AsyncSpriteLoadController;
class ItemPossessionContent;
struct PossessionItemData;

// One row of the list of owned items.
class PossessionPopupScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(PossessionPopupScrollViewItem, AbstractScrollViewGenericsItem)
public:
    void Show(const PossessionItemData& inItem, AsyncSpriteLoadController& ioIcons) const;
    const Observable<Unit>& OnClickUseItemObservable() const;

private:
    Ref<AsyncImage> m_icon;
    Ref<Text> m_nameText;
    Ref<Text> m_descriptionText;
    Ref<Text> m_expirationText;
    Ref<Button> m_useItemButton;
    Ref<ItemPossessionContent> m_possession;
};

class PossessionPopupScrollView final : public AbstractScrollViewGenerics<PossessionPopupScrollViewItem> {
    COMPONENT(PossessionPopupScrollView, AbstractScrollview)
public:
    // Opens the base's goToStart to the popup, which goes back to the top whenever it fills the
    // list.
    void GoToStart() { goToStart(); }
};

}
