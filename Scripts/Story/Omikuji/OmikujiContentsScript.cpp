/*
 * Hands the slips their pictures and callbacks and lays out the presents. Initialize gives the
 * slips a common back; SetResultTexture later stores the front that a slip shows when it turns.
 * SetPresentIcon uses the template icon and mask for index 0 and clones them for others, so each
 * index should be set once.
 */
#include "Scripts/Story/Omikuji/OmikujiContentsScript.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Widgets/Buttons/MorvekImage.h"

namespace Morvek {

VIEW(OmikujiContentsScript, FoxImage, OmikujiCardScriptList, CardsCanvasGroup, PresentCanvasGroup,
     PresentWhiteMaskCanvasGroup, PresentIconsListGO, m_omikujiBackImage, m_resultImages, m_iconImage, m_whiteMaskGO)

namespace {

constexpr float PRESENT_POS_X_CENTER = -136, PRESENT_POS_X_DIFF = 90;
constexpr float PRESENT_POS_Y_CENTER = 86, PRESENT_POS_Y_HIGH = 159, PRESENT_POS_Y_LOW = 0;

Vec2 placeOfPresent(int inIndex, int inCount)
{
    constexpr float MIDDLE = PRESENT_POS_Y_CENTER, HIGH = PRESENT_POS_Y_HIGH, LOW = PRESENT_POS_Y_LOW;
    // Columns count from the centre: at(-1, LOW) is (-136 - 90, 0) = (-226, 0), and at(1, LOW) is
    // (-46, 0).
    const auto at = [](float column, float y) { return Vec2(PRESENT_POS_X_CENTER + column * PRESENT_POS_X_DIFF, y); };
    static const std::map<int, std::vector<Vec2>> PLACES {{1, {at(0, MIDDLE)}},
                                                          {2, {at(-1, MIDDLE), at(1, MIDDLE)}},
                                                          {3, {at(0, HIGH), at(-1, LOW), at(1, LOW)}},
                                                          {4, {at(-1, HIGH), at(1, HIGH), at(-1, LOW), at(1, LOW)}}};
    // A count without a layout gives the origin; with one, an index outside the count throws.
    return PLACES.contains(inCount) ? PLACES.at(inCount).at(size_t(inIndex)) : Vec2();
}

}

void OmikujiContentsScript::Initialize(std::function<void(int)> inOnChosen)
{
    m_omikujiBackImage->Localize();
    // std::bind stores a copy of the callback and the index of that moment, so each slip reports
    // its own place in the list.
    for (int index = 0; const Ref<OmikujiCardScript>& card : OmikujiCardScriptList)
        card->Initialize(m_omikujiBackImage->GetSprite(), std::bind(inOnChosen, index++));
}

void OmikujiContentsScript::SetResultTexture(int inCardIndex, int inRank)
{
    MorvekImage& front = *m_resultImages.at(size_t(inRank));
    front.Localize();
    OmikujiCardScriptList.at(size_t(inCardIndex))->ResultSprite = front.GetSprite();
}

void OmikujiContentsScript::SetPresentIcon(int inIndex, int inCount, Ref<Sprite> inSprite)
{
    GameObject& first = m_iconImage->GetGameObject();
    GameObject& icon = inIndex == 0 ? first : Clone(first, PresentIconsListGO.Get());
    GameObject& mask =
        inIndex == 0 ? *m_whiteMaskGO : Clone(*m_whiteMaskGO, &PresentWhiteMaskCanvasGroup->GetGameObject());
    icon.GetComponent<Image>()->SetSprite(inSprite);
    for (GameObject* part : {&icon, &mask})
        part->GetRectTransform().SetAnchoredPosition(placeOfPresent(inIndex, inCount));
}

}
