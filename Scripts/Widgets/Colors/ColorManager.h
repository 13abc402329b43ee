#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Widgets/Colors/MorvekColor.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Answers which colour something has, from the palette that it loads at login. What the palette lacks is white, and a
// record that it lacks is none.
class ColorManager final : public SingletonMonoBehaviour<ColorManager> {
    COMPONENT(ColorManager, Component)
public:
    Task<> InitializeColor(CancellationToken inToken);

    // Texts written with the brush may have colours of their own.
    Color GetTextColorByFontName(std::string_view inFontName, MorvekColorTextEnum inType) const;
    Color ColorFor(const Text& inText, MorvekColorTextEnum inType) const; // by the font that the text has
    Color GetStatusColor(MorvekColorStatusEnum inType) const;
    Color GetBackgroundColor(MorvekColorBackgroundEnum inType) const;
    Color GetInfoFrameColor(MorvekColorInfoFrameEnum inType) const;
    Color GetOtherColor(MorvekColorOtherEnum inType) const;
    const Morvek::MorvekColor::TabColorData* GetTabButtonColor(MorvekColorTabEnum inType) const;
    const Morvek::MorvekColor::ButtonColorData* GetButtonColor(MorvekColorButtonEnum inType) const;
    const Morvek::MorvekColor::MeterColorData* GetMeterColor(MorvekColorMeterEnum inType) const;

    Ref<Morvek::MorvekColor> MorvekColor; // the palette; none before InitializeColor has finished
};

}
