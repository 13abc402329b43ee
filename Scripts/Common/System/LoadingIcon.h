#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/System/SceneFadeType.h"

namespace Engine {
class Tween;
}

namespace Morvek {

// The turning picture that says "loading". One owner at a time shows it, and only that one can hide it.
class LoadingIcon final : public Component {
    COMPONENT(LoadingIcon, Component)
public:
    LoadingIcon();
    ~LoadingIcon() override;

    bool IsShown() const { return m_loadingIconGO->IsActiveSelf(); }
    void Show(LoadingCallPlace inCallPlace);
    void Hide(LoadingCallPlace inCallPlace);

protected:
    void awake() override;

private:
    Ref<GameObject> m_loadingIconGO;
    LoadingCallPlace m_loadingCallPlace = LoadingCallPlace::None;
    Shared<Tween> m_loadingIconTweener;
};

}
