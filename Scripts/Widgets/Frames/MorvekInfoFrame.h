#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Localization/ILocalizable.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"
#include "Scripts/Widgets/Localized/LanguageMorvekInfoFrameSettings.h"

namespace Engine {
class Image;
class RectTransform;
}

namespace Morvek {

enum class InfoFrameSize { S, M, Square };
enum class InfoFrameSplit { HalfSplit, ManualSplit }; // as the view places the parts, or by the splitter's length
enum class InfoFrameDirection { Vertical, Horizontal };

// A framed pair of a title, on the coloured splitter, and its content. Where they meet may differ between languages.
// View: Controls/InfoFrame.
class MorvekInfoFrame final : public Component, public ILocalizable {
    COMPONENT(MorvekInfoFrame, Component)
public:
    struct SpriteParts {
        InfoFrameSize FrameSizeType = InfoFrameSize::S;
        OptionalRef<Sprite> BackgroundSprite, SplitterSprite, FrameSprite;

        RECORD(SpriteParts, FrameSizeType, BackgroundSprite, SplitterSprite, FrameSprite)
    };

    void SetFrameColor(Color inColor); // of the splitter too
    void SetBackgroundColor(Color inColor);

    const std::string& LocalizeKey() const override; // it has none
    void SetLocalizeKey(std::string, bool) override { }
    void Localize() override;
    Order LocalizeOrder() const override { return Order::Frame; }
    // None when no row is meant for that language.
    const LanguageMorvekInfoFrameSettings* GetTransformSettingsByLanguageCode(const std::string& inLanguageCode) const;
    void ApplyOverrideSettings(const ILanguageMorvekInfoFrameSettings& inSettings);

protected:
    void awake() override;
    void onLayoutChanged() override;

private:
    void layOut();
    void showSprites();

    MorvekColorInfoFrameEnum m_colorEnum = MorvekColorInfoFrameEnum::Empty; // the frame's colour, unless it is set
    Ref<Image> m_frameImage;
    Ref<Image> m_splitterImage;
    Ref<Image> m_reversedSplitterImage;
    Ref<Image> m_backgroundImage;
    InfoFrameSize m_frameSizeType = InfoFrameSize::S;
    InfoFrameSplit m_displayType = InfoFrameSplit::ManualSplit;
    float m_splitterLength = 0;
    bool m_isReverse = false; // the length is that of the content
    InfoFrameDirection m_direction = InfoFrameDirection::Horizontal;
    std::vector<SpriteParts> m_spritePartsArray;
    Ref<RectTransform> m_splitterRT;
    Ref<RectTransform> m_contentRT;
    std::vector<LanguageMorvekInfoFrameSettings> m_languageInfoFrameSettingsArray;
};

}
