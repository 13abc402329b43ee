/*
 * Keeps a category, a selection from each of five palette enums and an optional image. Only the
 * status selection has a getter.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
// Enough for the reference below; the source file includes the whole type.
class Image;
}

namespace Morvek {

// Notes which entry of the palette an image is meant to have. It colours nothing itself.
class MorvekImageColorSetter final : public Component {
    COMPONENT(MorvekImageColorSetter, Component)
public:
    // Given whatever the category is, so it is Empty where no status was chosen.
    MorvekColorStatusEnum SelectedStatusEnum() const { return m_selectedStatusEnum; }

private:
    MorvekColorSetterCategoryEnum m_categoryEnum = MorvekColorSetterCategoryEnum::TitleScene;
    MorvekColorSceneTitleEnum m_selectedSceneTypeEnum = MorvekColorSceneTitleEnum::Empty;
    MorvekColorPrefabTitleEnum m_selectedPrefabTypeEnum = MorvekColorPrefabTitleEnum::Empty;
    MorvekColorStatusEnum m_selectedStatusEnum = MorvekColorStatusEnum::Empty;
    MorvekColorBackgroundEnum m_selectedBackgroundEnum = MorvekColorBackgroundEnum::Empty;
    MorvekColorOtherEnum m_selectedOtherEnum = MorvekColorOtherEnum::Empty;
    OptionalRef<Image> m_mainColorImage;
};

}
