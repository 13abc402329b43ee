#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

class ISecretaryContents;
class ITopUISparrow;

// The buttons over the map, with the secretary and the sparrow.
class ITopUI : public IDisposable {
public:
    virtual const Observable<Unit>& OnSkipObservable() const = 0;
    virtual ISecretaryContents& Secretary() const = 0;
    virtual ITopUISparrow& Sparrow() const = 0;
    virtual void SetUiActive(bool inIsActive) = 0;
    virtual void SetSkipButtonActive(bool inIsActive) = 0; // shown while an animation can be skipped
};

// Hides it until the scope ends. It may be gone by then.
template<class Part>
ToggleScope Hidden(Part& ioPart)
{
    return ToggleScope::Off([part = Ref<Part>(&ioPart)](bool isOn) {
        if (part)
            part->SetActive(isOn);
    });
}

}
