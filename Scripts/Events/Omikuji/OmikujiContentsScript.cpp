/*
 * Fills the fortune view: the cards with their common back, the fronts that show a result, and the
 * icons of the presents. Initialize ties each card to its index, and SetResultTexture later finds
 * the card by that same index. SetPresentIcon is called once per present and lays an icon and its
 * white mask at matching places.
 */
#include "Scripts/Events/Omikuji/OmikujiContentsScript.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Widgets/Buttons/MorvekImage.h"

namespace Morvek {

VIEW(OmikujiContentsScript, FoxImage, OmikujiCardScriptList, CardsCanvasGroup, PresentCanvasGroup,
     PresentWhiteMaskCanvasGroup, PresentIconsListGO, m_omikujiBackImage, m_resultImages, m_iconImage, m_whiteMaskGO)

namespace {

// One to four presents have set places; any other count gives a default Vec2. The second of three,
// index 1, lies at (-226, 0). An index not below the count throws.
Vec2 placeOfPresent(int inIndex, int inCount)
{
    static const std::map<int, std::vector<Vec2>> PLACES {{1, {{-136, 86}}},
                                                          {2, {{-226, 86}, {-46, 86}}},
                                                          {3, {{-136, 159}, {-226, 0}, {-46, 0}}},
                                                          {4, {{-226, 159}, {-46, 159}, {-226, 0}, {-46, 0}}}};
    return PLACES.contains(inCount) ? PLACES.at(inCount).at(size_t(inIndex)) : Vec2();
}

}

void OmikujiContentsScript::Initialize(std::function<void(int)> inOnChosen)
{
    m_omikujiBackImage->Localize();
    // The index is bound by value, so the first card reports 0, the next 1, and so on.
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
    // The first present uses the objects of the view itself; each call with a higher index adds a
    // new copy of both.
    GameObject& icon = inIndex == 0 ? first : Clone(first, PresentIconsListGO.Get());
    GameObject& mask =
        inIndex == 0 ? *m_whiteMaskGO : Clone(*m_whiteMaskGO, &PresentWhiteMaskCanvasGroup->GetGameObject());
    icon.GetComponent<Image>()->SetSprite(inSprite);
    for (GameObject* part : {&icon, &mask})
        part->GetTransform().AsRect()->SetAnchoredPosition(placeOfPresent(inIndex, inCount));
}

}
