/*
 * Holds the state that the popup's steps share. m_data keeps the rows of all categories,
 * m_shownItems those of the chosen tab, and the two flags tell the closing step what happened
 * before.
 */
#pragma once

#include "Scripts/Scenes/Possession/PossessionPopupData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class AsyncSpriteLoadController;
class MorvekTab;
class PossessionPopupScrollView;

// Everything that the player holds, by category, and the koban. Boxes of koban are opened here.
class PossessionPopup final : public AbstractPopupWith<PossessionPopupArguments> {
    COMPONENT(PossessionPopup, AbstractPopup)
public:
    using Arguments = PossessionPopupArguments;

    PossessionPopup();
    ~PossessionPopup() override;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    void onDestroy() override;

    void showList(CategoryType inCategory);
    void showKoban() const;
    // Takes the item by value, since m_shownItems, where it comes from, is replaced while the
    // coroutine is still running.
    Task<> onUseItem(PossessionItemData inItem, CancellationToken inToken);
    Task<> onGoShop(CancellationToken inToken);

    Ref<MorvekTab> m_categoryTab; // its buttons go by CategoryType
    Ref<PossessionPopupScrollView> m_scrollView;
    Ref<Text> m_emptyWarning;
    Ref<Text> m_kobanText;
    Ref<Button> m_shopButton;

    // Made in onAwake and disposed of in onDestroy.
    std::unique_ptr<AsyncSpriteLoadController> m_icons;
    PossessionPopupData m_data;
    // A copy in list order. Changes in m_data show only after the next showList.
    std::vector<PossessionItemData> m_shownItems;
    // Stays true for the popup's lifetime once a box was opened.
    bool m_hasUsedKobanBox = false;
    bool m_isLeavingForShop = false;
};

}
