/*
 * Declares a popup that offers a list of wishes and returns the chosen id. The caller passes the
 * texts, the entries and the id of the wish that hangs now. Rows hold no choice of their own: they
 * show what the popup gives them and report taps, while the popup alone remembers the selection.
 */
#pragma once

#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

struct ScrollViewPopupTanzakuItemData {
    // Selection, check mark and answer all go by this id, not by the place in the list, so it has
    // to be unique among the entries.
    int Id = 0;
    std::string Text;
    Ref<Sprite> IconSprite;
};

struct SelectTanzakuPopupArguments final : AbstractPopupArguments {
    std::string TitleText;
    std::string MainText;
    std::vector<ScrollViewPopupTanzakuItemData> TanzakuItemDataList;
    // If no entry has this id, no row gets the check mark and every entry can be confirmed.
    int HungTanzakuId = 0;
};

class ScrollViewPopupTanzakuItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(ScrollViewPopupTanzakuItem, AbstractScrollViewGenericsItem)
public:
    void SetTanzakuInfo(const ScrollViewPopupTanzakuItemData& inData);
    // The frame marks the current choice, the check mark the wish that hangs. One row can carry
    // both.
    void SetSelect(bool inIsSelected) { m_selectFrameGO->SetActive(inIsSelected); }
    void SetCheckMark(bool inIsHung) { m_selectCheckMarkGO->SetActive(inIsHung); }
    const Observable<Unit>& OnClickObservable() const;

private:
    Ref<Image> m_tanzakuIconImage;
    Ref<Text> m_tanzakuText;
    Ref<Button> m_tanzakuButton;
    Ref<GameObject> m_selectFrameGO;
    Ref<GameObject> m_selectCheckMarkGO;
};

class ScrollViewPopupTanzaku final : public AbstractScrollViewGenerics<ScrollViewPopupTanzakuItem> {
    COMPONENT(ScrollViewPopupTanzaku, AbstractScrollview)
};

// Asks which wish to hang up, and answers with its id. The one that hangs already can't be chosen.
class SelectTanzakuPopup final : public AnsweringPopup<int, AbstractPopupWith<SelectTanzakuPopupArguments>> {
    COMPONENT(SelectTanzakuPopup, AbstractPopup)
public:
    using Arguments = SelectTanzakuPopupArguments;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void select(int inIndex);
    void showRow(const Ref<ScrollViewPopupTanzakuItem>& inRow);

    Ref<ScrollViewPopupTanzaku> m_scrollView;
    Ref<Text> m_titleText;
    Ref<Text> m_mainText;
    Ref<Button> m_confirmButton;
    // Set by select, first during initialization, before the confirm button can answer with it.
    int m_selectTanzakuId = 0;
};

}
