/*
 * Lets the player edit a pending choice of swords and outfit on two pages, one with the places and
 * outfits, one with the list of swords. The list comes up in steps: SetAssetLoad asks for two
 * prefabs, CreateList builds the view from them, and FillList brings in the swords and then their
 * pictures. Show copies a choice into m_pending, presses change only that copy and redraw from it,
 * and the owner reads it through Pending. Between the pages, m_currentSwordSlot remembers which
 * place a press in the list is meant for.
 */
#include "Scripts/Scenes/Portrait/Swords/PortraitSwordSettings.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"
#include "Scripts/Scenes/Portrait/Swords/PortraitScrollView.h"
#include "Scripts/Scenes/Portrait/Swords/PortraitSwordSelect.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(PortraitSwordSettings, m_settingsGo, m_settingsCharGo, m_settingsIconGo, m_settingsCharDecideButton,
     m_settingsSwordSelectArray, m_settingsSwordOutfitArray, m_settingsIconDecideButton, m_settingsIconSortButton,
     m_settingsIconExcludeButton, m_settingsIconExcludeMask, m_scrollViewParent, m_scrollSortParent)

using Type = AssetPathUtil::TypeEnum;

void PortraitSwordSettings::Initialize()
{
    // The order of this array is the order of Choice::swords, since the same number indexes both.
    // Each callback captures its own copy of the number.
    for (int place = 0; const auto& select : m_settingsSwordSelectArray) {
        select->Initialize(place == PortraitCameraSwords::SWORD_LEADER,
                           [this, place] { onPressOpenSelectIcon(place); });
        ++place;
    }
    // Outfits count from 1, not 0. The capture copies the number before raising it, so the buttons
    // get 1, 2, 3 and so on, as showOutfit counts them.
    for (int outfit = 1; const auto& select : m_settingsSwordOutfitArray)
        select->Initialize([this, outfit = outfit++] { showOutfit(outfit); });
    // The list doesn't exist yet; the callback reads m_scrollClass only when pressed, so
    // CreateList must have run by then.
    answer(m_settingsIconSortButton, [this] { m_scrollClass->OnPressShowSortButton({}); });
    answer(m_settingsIconDecideButton, [this] { onPressCloseOrDecideOnIcon(); });
    Hide();
}

// ---- The list.

void PortraitSwordSettings::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::ScrollBar::SCROLLVIEW, Type::prefab),
        m_commonScrollViewPrefab);
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleScenePath("Scrollbar/SwordAdjustScroll", Type::prefab),
                             m_scrollContentPrefab);
}

void PortraitSwordSettings::CreateList()
{
    constexpr BaseScrollArgument ARGUMENTS {.ScrollMovementType = ScrollMovement::Clamped,
                                            .CanAutoHideScrollbar = true};
    // Both prefabs are dereferenced here, so the assets of SetAssetLoad must have arrived before
    // this call.
    m_scrollClass = &BaseScrollView::CreateScrollView<PortraitScrollView>(
        *m_commonScrollViewPrefab, *m_scrollViewParent, *m_scrollContentPrefab, ARGUMENTS);
}

Task<> PortraitSwordSettings::FillList(const PortraitIndexApi& inReply, CancellationToken inToken)
{
    // The swords go in before the assets are asked for, because portraits are requested for the
    // swords that the list holds at that moment.
    m_scrollClass->UpdateData(inReply, true);
    std::vector<Asset> assets;
    m_scrollClass->SetAssetLoad(assets);
    // The reply is read in full before anything waits. The coroutine gets only values, so the
    // caller's reply needn't outlive this call.
    return fillList(std::move(assets), std::move(inToken));
}

Task<> PortraitSwordSettings::fillList(std::vector<Asset> inAssets, CancellationToken inToken)
{
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssets), inToken);
    // The items and the frames below are made from pictures that have just arrived, so none of
    // this may move above the wait.
    m_scrollClass->InitializeSortScroll(
        *m_scrollSortParent, [this](PortraitSwordItem& item, bool isSelected) { onPressSelectIcon(item, isSelected); },
        m_settingsIconExcludeButton, m_settingsIconExcludeMask);
    for (const auto& select : m_settingsSwordSelectArray)
        select->SetFrame(m_scrollClass->GetIconFrame());
    for (const auto& select : m_settingsSwordOutfitArray)
        select->SetFrame(m_scrollClass->GetSelectFrame());
}

Task<> PortraitSwordSettings::UpdateList(const AbstractEmptyApi& inReply, CancellationToken inToken)
{
    m_scrollClass->UpdateData(inReply, false);
    std::vector<Asset> assets;
    m_scrollClass->AddIcons(assets);
    return updateList(std::move(assets), std::move(inToken));
}

Task<> PortraitSwordSettings::updateList(std::vector<Asset> inAssets, CancellationToken inToken)
{
    // When no new portrait is needed there is no wait, and the list is brought up to date at once.
    if (!inAssets.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(inAssets), inToken);
    m_scrollClass->UpdateScrollData();
}

void PortraitSwordSettings::ResetList()
{
    m_scrollClass->ResetSortUI();
    // This is the path of a confirmed popup. It comes after the reset, so that the list is sorted
    // by the reset settings, and before the scroll position, which depends on the new layout.
    m_scrollClass->OnPressSelectSortButton();
    m_scrollClass->ResetScrollRectVerticalPosition();
}

PortraitSwordSettings::Choice PortraitSwordSettings::StartChoice() const
{
    const PlayerData& player = PlayerData::Current();
    Choice choice {.outfit = player.ClothesType};
    // The other places stay null, which showSword draws as empty.
    choice.swords[PortraitCameraSwords::SWORD_LEADER] = m_scrollClass->GetSwordBySwordId(player.secretary);
    return choice;
}

// ---- The panel.

void PortraitSwordSettings::Show(const Choice& inPresent)
{
    m_pending = inPresent;
    for (int place = 0; place < PortraitCameraSwords::SWORD_CAMERA_MAX_VALUE; ++place)
        showSword(place);
    showOutfit(m_pending.outfit);
    showPages(false);
    m_settingsGo->SetActive(true);
}

void PortraitSwordSettings::Hide() { m_settingsGo->SetActive(false); }

void PortraitSwordSettings::showPages(bool inIsList)
{
    m_settingsCharGo->SetActive(!inIsList);
    m_settingsIconGo->SetActive(inIsList);
}

void PortraitSwordSettings::showOutfit(int inOutfit)
{
    // Presses and Show both come through here, so the pending outfit and the toggles change
    // together. For outfit 2 the first toggle goes off, the second on and the rest off.
    m_pending.outfit = inOutfit;
    for (int outfit = 1; const auto& select : m_settingsSwordOutfitArray)
        select->SetToggle(outfit++ == inOutfit);
}

void PortraitSwordSettings::showSword(int inPlace)
{
    const Shared<SwordBaseData>& sword = pendingOf(inPlace);
    PortraitSwordSelect& select = *m_settingsSwordSelectArray[size_t(inPlace)];
    // A null sword makes the place empty: the reset text stands for the name, and the null sprites
    // hide icon and rarity.
    select.SetAvailability(bool(sword));
    select.SetSwordName(sword ? sword->Name : LocalizationKeys::SCENE::PORTRAIT::SWORD_RESET_TEXT.Text());
    select.SetSwordIcon(sword ? m_scrollClass->GetPortraitIconBySwordData(*sword) : nullptr);
    select.SetRarityIcon(sword ? m_scrollClass->GetIconRarityBackgroundBySword(*sword) : nullptr);
}

void PortraitSwordSettings::onPressOpenSelectIcon(int inPlace)
{
    // onPressSelectIcon writes to this place, so it has to be set before the list can be pressed.
    m_currentSwordSlot = inPlace;
    showPages(true);
    // Swords of the other places are marked as taken, and only the one of this place as selected.
    // With one sword in place 0, another in place 1 and none in place 2, opening place 1 marks the
    // first as taken and the second as selected.
    for (int place = 0; place < PortraitCameraSwords::SWORD_CAMERA_MAX_VALUE; ++place) {
        if (const auto& sword = pendingOf(place); sword && place != inPlace)
            m_scrollClass->SetSlotTaken(*sword);
    }
    if (const auto& sword = pendingOf(inPlace))
        m_scrollClass->SetSelected(*sword);
}

// Who is pressed again leaves the place.
void PortraitSwordSettings::onPressSelectIcon(PortraitSwordItem& inItem, bool inIsSelected)
{
    // This is a reference into m_pending, so the assignment below is what changes the choice.
    Shared<SwordBaseData>& chosen = pendingOf(m_currentSwordSlot);
    // The former sword must lose its mark before he is overwritten, as afterwards nothing here
    // remembers him. When he himself is pressed again there is no one else to reset, and the place
    // becomes null.
    if (chosen && chosen != inItem.SwordClass())
        m_scrollClass->SetResetToggle(*chosen);
    chosen = inIsSelected ? inItem.SwordClass() : nullptr;
    showSword(m_currentSwordSlot);
}

void PortraitSwordSettings::onPressCloseOrDecideOnIcon()
{
    // Taken and selected swords alike lose their marks, so the next opening can mark them anew for
    // a different place.
    for (const Shared<SwordBaseData>& sword : m_pending.swords) {
        if (sword)
            m_scrollClass->ResetSlot(*sword);
    }
    // With -1 no place is being filled, and pendingOf must not be called with it: as an index it
    // would lie far outside the array.
    m_currentSwordSlot = -1;
    showPages(false);
}

}
