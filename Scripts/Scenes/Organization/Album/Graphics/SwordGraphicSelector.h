/*
 * Lets the player pick a graphic from a list that opens and closes, with an item view for a row of
 * it. State comes in through the setters, which the viewer calls when a sword is shown or a page
 * is turned. A pick goes out through the Observable, and the viewer answers it by turning to that
 * graphic's panel.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Organization/Album/AlbumConstants.h"

namespace Engine {
class Button;
class RectTransform;
class Text;
class Toggle;
}

namespace Morvek {

class AlbumSwordData;

class SwordGraphicSelectorItemView final : public Component {
    COMPONENT(SwordGraphicSelectorItemView, Component)
public:
    enum class State { Normal, Selected, Invalid };

    void Set(const std::string& inTitle, State inState) const;
    const Observable<Unit>& OnClickedObservable() const;

private:
    Ref<GameObject> m_baseNormalGO, m_baseSelectedGO, m_baseInvalidGO;
    Ref<Text> m_titleText;
    Ref<Button> m_selectButton;
};

// Names the sword's form and the graphic that is shown, and opens a list of all graphics. View: Album/GraphicSelector.
class SwordGraphicSelector final : public Component {
    COMPONENT(SwordGraphicSelector, Component)
public:
    // Neither is told to those who listen. A graphic that can't be chosen is refused.
    void SetSelectableSwordGraphicList(std::vector<SwordGraphic> inGraphics, std::optional<SwordGraphic> inCurrent);
    // The viewer calls this on each page turn and also listens for picks, so sending from here
    // would call back into the viewer while it is still turning.
    bool SetSelected(std::optional<SwordGraphic> inGraphic);
    void SetSwordSymbol(const AlbumSwordData& inSword) const;
    void Close() const { setOpen(false); }

    const Observable<SwordGraphic>& OnSelectedChangedByClickObservable() const
    {
        return m_onSelectedChangedByClickSubject;
    }

private:
    void awake() override;
    void onSelectorItemClicked(SwordGraphic inGraphic);
    void setOpen(bool inIsOpen) const;
    void refresh() const;

    std::vector<Ref<SwordGraphicSelectorItemView>> m_itemViewArray; // by SwordGraphic
    Ref<Toggle> m_openToggle;
    Ref<GameObject> m_swordSymbolBaseNormalGO, m_swordSymbolBaseKiwameGO, m_itemListGO;
    Ref<Text> m_swordSymbolNameText, m_swordGraphicTitleText;
    Ref<Button> m_closeButton;
    Ref<RectTransform> m_arrowRT;

    std::vector<SwordGraphic> m_selectableGraphicList;
    // The viewer passes std::nullopt for a sword without unlocked graphics, so there may be no
    // value.
    std::optional<SwordGraphic> m_currentSwordGraphic;
    Subject<SwordGraphic> m_onSelectedChangedByClickSubject;
};

}
