#pragma once

#include "Engine/Animation/Curve.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Material;
class Sprite;
class Text;
}

namespace Morvek {

class OneShotAnimator;

// The overlay that all presentations of rewards share; view: QuestReward/QuestMapReward. All its pictures begin
// transparent.
class QuestMapRewardView final : public Component {
    COMPONENT(QuestMapRewardView, Component)
public:
    enum class ViewType { Default, Koikoi }; // where icon and line stand in the band

    Ref<OneShotAnimator> RewardFadeHideAnimator;
    Ref<Image> BgImage;
    Ref<Image> TextBgImage; // the band
    Ref<Image> CutInTextImage;
    Ref<Material> CutInTextImageOverlayMaterial; // adds its colour, for the flash
    Ref<Image> RewardItemImage;
    Ref<Image> TextFadeContentImage; // covers the band while its line changes
    Ref<Button> WaitTapButton;
    Ref<GameObject> TapHint; // seen while it waits
    Curve CustomElasticEasing;
    Text& RewardItemText() const;

    ViewType CurrentViewType() const { return m_viewType; }
    void SetViewType(ViewType inType);
    void ShowLine(const std::string& inLine, Ref<Sprite> inIcon); // without an icon, in the middle
    void ResetView();                                             // the band is off to the right, and empty
    // Another picture for the band, which may bring its own height; none for the usual one.
    void SetTextBgSprite(Ref<Sprite> inSprite, bool inAdjustImageHeight);

private:
    Ref<RectTransform> m_rewardItemImagePosDefaultRT, m_rewardItemImagePosKoikoiRT;
    Ref<Text> m_rewardItemDefaultText, m_rewardItemKoikoiText;
    ViewType m_viewType = ViewType::Default;
    Ref<Sprite> m_textBgImageDefaultSprite;
    float m_textBgImageDefaultHeight = 0;
};

}
