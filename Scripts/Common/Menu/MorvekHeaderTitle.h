#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Widgets/Colors/MorvekColor.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// The plate at the left of a header. Its view names the screen or the popup; colour, emblem and words come from the
// palette.
class MorvekHeaderTitle final : public Component {
    COMPONENT(MorvekHeaderTitle, Component)
public:
    enum class TitleCategory { TitleScene, TitlePrefab };
    using ViewTypeEnum = TitleViewType;

    ViewTypeEnum SelectedViewTypeEnum() const { return m_selectedViewTypeEnum; }

private:
    void awake() override;
    const MorvekColor::AbstractTitleColorData* findColorData() const;

    TitleCategory m_categoryEnum = TitleCategory::TitleScene;
    MorvekColorSceneTitleEnum m_selectedSceneTypeEnum = MorvekColorSceneTitleEnum::Empty;
    MorvekColorPrefabTitleEnum m_selectedPrefabTypeEnum = MorvekColorPrefabTitleEnum::Empty;
    ViewTypeEnum m_selectedViewTypeEnum = ViewTypeEnum::Main;
    Ref<Image> m_backgroundImage;
    Ref<Image> m_titleImage;
    Ref<Text> m_titleText;
};

}
