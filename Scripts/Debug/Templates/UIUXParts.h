#pragma once

#include "Scripts/System/SceneSingleton.h"

namespace Morvek {

class MorvekDropdown;

// A living example of the dropdown bar: a short list, two single categories, and a list that scrolls.
class UIUXParts final : public SceneSingleton<UIUXParts> {
    COMPONENT(UIUXParts, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Task<> bundleLoad(CancellationToken inToken) override;

    Ref<MorvekDropdown> m_morvekDropdown;
};

}
