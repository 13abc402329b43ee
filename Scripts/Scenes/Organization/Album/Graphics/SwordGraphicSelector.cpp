/*
 * Runs the drop-down list from which the player picks a sword's graphic. The owner sets which
 * graphics can be chosen and which is current, and refresh redraws the items and the title from
 * those two fields. A click on an item goes through the same SetSelected as a call from code, but
 * only the click is announced to listeners. Opening and closing touch only the list, the toggle,
 * the close button and the arrow, not the choice.
 */
#include "Scripts/Scenes/Organization/Album/Graphics/SwordGraphicSelector.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/Organization/Album/Data/AlbumSwordData.h"

namespace Morvek {

VIEW(SwordGraphicSelectorItemView, m_baseNormalGO, m_baseSelectedGO, m_baseInvalidGO, m_titleText, m_selectButton)
VIEW(SwordGraphicSelector, m_itemViewArray, m_openToggle, m_swordSymbolBaseNormalGO, m_swordSymbolBaseKiwameGO,
     m_itemListGO, m_swordSymbolNameText, m_swordGraphicTitleText, m_closeButton, m_arrowRT)

namespace {

using namespace LocalizationKeys::SCENE::ORGANIZATION;

const std::string& titleOf(SwordGraphic inGraphic)
{
    // Indexed by the value of SwordGraphic, so the order must follow that enum: 0 is the card,
    // then full and upper body in turn for each pose, which makes 3 the battle full body. A new
    // graphic needs a title here, or at throws.
    static constexpr std::array TITLES {
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_CARD,
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_NORMAL_FULLBODY,
        &ALBUM_SWORDDESC_BUTTON_SWORDGRAPHIC_NORMAL_UPPERBODY,
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_BATTLE_FULLBODY,
        &ALBUM_SWORDDESC_BUTTON_SWORDGRAPHIC_BATTLE_UPPERBODY,
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_INJURY_FULLBODY,
        &ALBUM_SWORDDESC_BUTTON_SWORDGRAPHIC_INJURY_UPPERBODY,
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_SERIOUS_FULLBODY,
        &ALBUM_SWORDDESC_BUTTON_SWORDGRAPHIC_SERIOUS_UPPERBODY,
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_DUTY_FULLBODY,
        &ALBUM_SWORDDESC_BUTTON_SWORDGRAPHIC_DUTY_UPPERBODY,
        &ALBUM_SWORDDESC_TEXT_SWORDGRAPHIC_YUKATA_FULLBODY,
        &ALBUM_SWORDDESC_BUTTON_SWORDGRAPHIC_YUKATA_UPPERBODY,
    };
    return TITLES.at(size_t(inGraphic))->Text();
}

std::string symbolNameOf(const AlbumSwordData& inSword)
{
    static constexpr std::array RANKS {&ALBUM_SWORDDESC_TEXT_SWORDSYMBOL_TOKU1, &ALBUM_SWORDDESC_TEXT_SWORDSYMBOL_TOKU2,
                                       &ALBUM_SWORDDESC_TEXT_SWORDSYMBOL_TOKU3};
    // Tested first, so a kiwame form never gets a rank name.
    if (inSword.SwordMaster().IsKiwame())
        return ALBUM_SWORDDESC_TEXT_SWORDSYMBOL_KIWAME;
    // With base id 100, sword id 102 has rank 102 - 100 - 1 = 1 and gets the TOKU2 text. The clamp
    // keeps an id further off, such as 105 with rank 4, on the last entry.
    return ALBUM_SWORDDESC_TEXT_SWORDSYMBOL_NORMAL.Text()
        + (inSword.SwordMaster().IsToku() ? RANKS[size_t(std::clamp(inSword.TokuRank(), 0, 2))]->Text() : "");
}

}

void SwordGraphicSelectorItemView::Set(const std::string& inTitle, State inState) const
{
    m_titleText->SetText(inTitle);
    m_baseNormalGO->SetActive(inState == State::Normal);
    m_baseSelectedGO->SetActive(inState == State::Selected);
    m_baseInvalidGO->SetActive(inState == State::Invalid);
    // The selected item cannot be pressed again, nor can one the sword lacks.
    m_selectButton->SetInteractable(inState == State::Normal);
}

const Observable<Unit>& SwordGraphicSelectorItemView::OnClickedObservable() const { return m_selectButton->Clicked(); }

void SwordGraphicSelector::awake()
{
    // An item's place in the array is its SwordGraphic value, so the items must be bound in enum
    // order. The index is captured by value, as the loop variable is gone by the time of a click.
    for (size_t kind = 0; kind < m_itemViewArray.size(); ++kind)
        answer(m_itemViewArray[kind]->OnClickedObservable(),
               [this, kind] { onSelectorItemClicked(SwordGraphic(kind)); });
    answer(m_openToggle->Changed(), &SwordGraphicSelector::setOpen);
    answer(m_closeButton, &SwordGraphicSelector::Close);
}

void SwordGraphicSelector::SetSelectableSwordGraphicList(std::vector<SwordGraphic> inGraphics,
                                                         std::optional<SwordGraphic> inCurrent)
{
    // Both fields are replaced before the one refresh, so no item is drawn from a mix of old and
    // new. The current graphic is not checked against the list: one that is not in it still gives
    // the title, but its item is drawn as invalid.
    m_selectableGraphicList = std::move(inGraphics);
    m_currentSwordGraphic = inCurrent;
    refresh();
}

bool SwordGraphicSelector::SetSelected(std::optional<SwordGraphic> inGraphic)
{
    // A graphic that cannot be chosen changes nothing and returns false, while no value is
    // accepted and clears the choice.
    if (inGraphic && !Contains(m_selectableGraphicList, *inGraphic))
        return false;
    m_currentSwordGraphic = inGraphic;
    refresh();
    return true;
}

void SwordGraphicSelector::SetSwordSymbol(const AlbumSwordData& inSword) const
{
    m_swordSymbolBaseNormalGO->SetActive(!inSword.SwordMaster().IsKiwame());
    m_swordSymbolBaseKiwameGO->SetActive(inSword.SwordMaster().IsKiwame());
    m_swordSymbolNameText->SetText(symbolNameOf(inSword));
}

void SwordGraphicSelector::onSelectorItemClicked(SwordGraphic inGraphic)
{
    // The selection is stored before listeners are told, so they can already read the new one.
    // Choosing the current graphic sends nothing, yet the list closes either way.
    if (m_currentSwordGraphic != inGraphic && SetSelected(inGraphic))
        m_onSelectedChangedByClickSubject.Send(inGraphic);
    Close();
}

void SwordGraphicSelector::setOpen(bool inIsOpen) const
{
    // This method itself answers the toggle's change, so setting it with a notification would call
    // back into here.
    m_openToggle->SetOnWithoutNotify(inIsOpen);
    m_closeButton->GetGameObject().SetActive(inIsOpen);
    m_itemListGO->SetActive(inIsOpen);
    m_arrowRT->SetLocalAngles({0, 0, inIsOpen ? 180.f : 0});
}

void SwordGraphicSelector::refresh() const
{
    using enum SwordGraphicSelectorItemView::State;
    for (size_t kind = 0; kind < m_itemViewArray.size(); ++kind) {
        const auto graphic = SwordGraphic(kind);
        const bool isOpen = Contains(m_selectableGraphicList, graphic);
        // Being absent from the list outweighs being current. With no current graphic the
        // comparison is false for every item, so none is drawn as selected.
        m_itemViewArray[kind]->Set(titleOf(graphic),
                                   !isOpen                                ? Invalid
                                       : graphic == m_currentSwordGraphic ? Selected
                                                                          : Normal);
    }
    m_swordGraphicTitleText->SetText(m_currentSwordGraphic ? titleOf(*m_currentSwordGraphic) : "");
}

}
