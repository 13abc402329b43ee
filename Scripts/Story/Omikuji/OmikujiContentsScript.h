#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Story/Omikuji/OmikujiCardScript.h"

namespace Morvek {

class MorvekImage;

// The screen of the fortune draw: three slips, and the presents. View: Adv/AdvEffects/Omikuji/Omikuji.
class OmikujiContentsScript final : public Component {
    COMPONENT(OmikujiContentsScript, Component)
public:
    Ref<Image> FoxImage;
    std::vector<Ref<OmikujiCardScript>> OmikujiCardScriptList;
    Ref<CanvasGroup> CardsCanvasGroup, PresentCanvasGroup, PresentWhiteMaskCanvasGroup;
    Ref<GameObject> PresentIconsListGO;

    void Initialize(std::function<void(int)> inOnChosen); // with the slip's index
    void SetResultTexture(int inCardIndex, int inRank);
    void SetPresentIcon(int inIndex, int inCount, Ref<Sprite> inSprite); // there are places for up to four

private:
    Ref<MorvekImage> m_omikujiBackImage;
    std::vector<Ref<MorvekImage>> m_resultImages; // by rank
    Ref<Image> m_iconImage;
    Ref<GameObject> m_whiteMaskGO;
};

}
