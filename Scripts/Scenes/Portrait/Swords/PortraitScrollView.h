#pragma once

#include "Scripts/Scenes/Portrait/Swords/PortraitSwordItem.h"
#include "Scripts/Scenes/Portrait/Swords/SwordSortScrollView.h"

namespace Engine {
class Toggle;
}

namespace Morvek {

// Whom the player can put before the camera: every sword of the game in the album's order, those whom he has never met
// as hollows. The popup filters them, and a toggle leaves the hollows out.
class PortraitScrollView final : public SwordSortScrollView {
    COMPONENT(PortraitScrollView, SwordSortScrollView)
public:
    // The portrait reply tells which pictures the player has. The first time the list has no entries yet.
    void UpdateData(const AbstractEmptyApi& inReply, bool inCanClearData) override;
    void InitializeSortScroll(GameObject& inSortContent, PortraitSwordItem::OnPressed inOnPressed,
                              Ref<Toggle> inExcludeButton, Ref<GameObject> inExcludeMask);
    // After later replies: the icons of those who have come, then the cells.
    void AddIcons(std::vector<Asset>& ioAssetList) { setIconLoadList(ioAssetList); }
    void UpdateScrollData();

    void UpdateScroll() override;
    void OnPressSelectSortButton() override;
    void ResetSortUI();

    SwordPtr GetSwordBySwordId(int inSwordId) const; // throws for one whom the list lacks
    // With all other forms of the same sword.
    void SetSlotTaken(const SwordBaseData& inSword);
    void ResetSlot(const SwordBaseData& inSword);
    // Only this form.
    void SetSelected(const SwordBaseData& inSword) { itemOf(inSword).SetSelected(); }
    void SetResetToggle(const SwordBaseData& inSword) { itemOf(inSword).ResetToggle(); }

private:
    using SwordSortScrollView::setupSwordData;
    void setupSwordData(const AbstractEmptyApi& inReply) override;
    bool checkLoadException(const SwordBaseData& inSword) const override;
    void onSetupSort() override { ResetSortUI(); }
    Shared<AbstractSortController> createSortController() override;
    void sortData() override;
    Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken) override;

    void showPictures(PortraitSwordItem& outItem) const;
    void onPressRemoveEmptySlots(bool inCanEmptySlots);
    void hideEmptySlots(bool inIsHidden);
    PortraitSwordItem& itemOf(const SwordBaseData& inSword) const;
    void forAllForms(const SwordBaseData& inSword, void (PortraitSwordItem::*inAction)());

    bool m_canRemoveEmptySlots = false;
    Ref<Toggle> m_settingsIconExcludeButton;
    Ref<GameObject> m_settingsIconExcludeMask; // lies over it while an outfit is filtered for
};

}
