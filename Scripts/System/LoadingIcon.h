#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/SceneFadeType.h"

namespace Engine {
class Tween;
}

namespace Morvek {

class RequestSpinner;

// The turning picture that says "loading". It goes with the last of those who wait.
class LoadingIcon final : public Component {
    COMPONENT(LoadingIcon, Component)
public:
    LoadingIcon();
    ~LoadingIcon() override;

    bool IsShown() const { return m_loadingIconGO->IsActiveSelf(); }
    void Show(LoadingCallPlace inCallPlace, const RequestSpinner* inSpinner = nullptr);
    void Hide(LoadingCallPlace inCallPlace, const RequestSpinner* inSpinner = nullptr); // without one: all of the place

protected:
    void awake() override;

private:
    struct Holder {
        LoadingCallPlace place;
        const RequestSpinner* spinner; // never read: it may be gone
        bool operator==(const Holder&) const = default;
    };

    Ref<GameObject> m_loadingIconGO;
    std::vector<Holder> m_holders;
    Shared<Tween> m_loadingIconTweener;
};

}
