#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Holds what all scenes share of the interface: in a browser, the mouse cursor. Image loaders hand what they make to
// the garbage manager only while it exists.
class CommonPartsManager final : public SingletonMonoBehaviour<CommonPartsManager> {
    COMPONENT(CommonPartsManager, Component)
private:
    void awake() override;
};

}
