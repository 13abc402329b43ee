#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
class Graphic;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

// The panel with the era and the map that have opened; views: NewStage/.
class OpenNextStageEffect final : public Component {
    COMPONENT(OpenNextStageEffect, Component)
public:
    // The names are those of the eras' own tables, also in the parallel past.
    void SetIcon(int inEpisodeId, int inFieldId, Ref<Sprite> inEraSprite, Ref<Sprite> inAreaSprite);
    // Done with the first tap after all has come in.
    Task<> StartEffect(CancellationToken inToken);

private:
    Task<> comeIn(CancellationToken inToken);

    Ref<Button> m_contentButton;
    Ref<Graphic> m_eraTextImage, m_areaTextImage;
    Ref<CanvasGroup> m_eraIconContentCG, m_areaIconContentCG;
    Ref<Image> m_eraIconImage, m_areaIconImage;
    Ref<Text> m_eraNameText, m_areaNameText, m_areaSubNameText;
    Ref<CanvasGroup> m_openMessageCG;
    Ref<Image> m_openNextStageMessageOver;
    Ref<GameObject> m_tapHint;
};

}
