#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Portrait/Swords/PortraitCameraSwords.h"

namespace Engine {
class Button;
class Toggle;
}

namespace Morvek {

class Asset;
class PortraitOutfitSelect;
class PortraitScrollView;
class PortraitSwordItem;
class PortraitSwordSelect;
struct AbstractEmptyApi;
struct PortraitIndexApi;

// Where the player chooses who stands before the camera, and in which outfit. Nothing of it is seen before he decides.
class PortraitSwordSettings final : public Component {
    COMPONENT(PortraitSwordSettings, Component)
public:
    using Choice = PortraitCameraSwords::Choice;

    void Initialize();
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void CreateList(); // of all swords, from what was loaded
    // Fills it, the first time that the camera is opened.
    Task<> FillList(const PortraitIndexApi& inReply, CancellationToken inToken);
    Task<> UpdateList(const AbstractEmptyApi& inReply, CancellationToken inToken);

    // The secretary alone, as he is dressed at home.
    Choice StartChoice() const;
    void ResetList(); // its filters, and to its top

    void Show(const Choice& inPresent);
    void Hide();
    const Choice& Pending() const { return m_pending; }
    const Ref<Button>& DecideButton() const { return m_settingsCharDecideButton; }

private:
    Task<> fillList(std::vector<Asset> inAssets, CancellationToken inToken);
    Task<> updateList(std::vector<Asset> inAssets, CancellationToken inToken);
    void onPressOpenSelectIcon(int inPlace);
    void onPressSelectIcon(PortraitSwordItem& inItem, bool inIsSelected);
    void onPressCloseOrDecideOnIcon();
    void showOutfit(int inOutfit);
    void showSword(int inPlace);
    void showPages(bool inIsList);
    Shared<SwordBaseData>& pendingOf(int inPlace) { return m_pending.swords[size_t(inPlace)]; }

    Ref<GameObject> m_settingsGo;
    Ref<GameObject> m_settingsCharGo; // places and outfits
    Ref<GameObject> m_settingsIconGo; // the list
    Ref<Button> m_settingsCharDecideButton;
    std::vector<Ref<PortraitSwordSelect>> m_settingsSwordSelectArray;
    std::vector<Ref<PortraitOutfitSelect>> m_settingsSwordOutfitArray;
    Ref<Button> m_settingsIconDecideButton;
    Ref<Button> m_settingsIconSortButton;
    Ref<Toggle> m_settingsIconExcludeButton;
    Ref<GameObject> m_settingsIconExcludeMask;
    Ref<GameObject> m_scrollViewParent;
    Ref<GameObject> m_scrollSortParent;

    Ref<GameObject> m_commonScrollViewPrefab;
    Ref<GameObject> m_scrollContentPrefab;
    Ref<PortraitScrollView> m_scrollClass;
    Choice m_pending;
    int m_currentSwordSlot = -1; // the place for which somebody is being chosen
};

}
