#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;

// A title on a coloured ground, and a number. View: UI/Status/StatusLine.
class StatusView final : public Component {
    COMPONENT(StatusView, Component)
public:
    std::string TitleTextFontName() const;
    void SetTitleBgColor(Color inColor);
    void SetTitleFontColor(Color inColor);
    void SetStatusText(const std::string& inText);

private:
    Ref<Image> m_titleBackgroundImage;
    Ref<MorvekText> m_titleText;
    Ref<MorvekText> m_statsText;
};

// Such a line with the colour of its own, which it wears only for a value above 0.
struct StatusElement {
    void SetView(int inValue) const;

    MorvekColorStatusEnum m_statusEnum {};
    Ref<StatusView> m_view;

    RECORD(StatusElement, m_statusEnum, m_view)
};

}
