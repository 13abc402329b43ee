#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekNormalButton;

// The button that sends a party off. View: Controls/StartButton.
class StartButtonWithWarningIcon final : public Component {
    COMPONENT(StartButtonWithWarningIcon, Component)
public:
    // With the warning it can still be pressed, so that the screen can tell what is wrong.
    enum class ButtonStatus { Enable, Disable, GrayOutAndWarning };

    const Observable<Unit>& OnStartButtonObservable() const;
    void SetStartButtonWithWarningIcon(ButtonStatus inStatus, MorvekColorButtonEnum inColor);

private:
    Ref<MorvekNormalButton> m_startButton;
    Ref<Image> m_warningIconImage;
};

}
