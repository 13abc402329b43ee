#pragma once

#include "Engine/Core/Finally.h"
#include "Engine/Core/Object.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"

namespace Morvek {

class IServiceLocator;
class SimpleAudioComponent;

// The sounds and the music of the walk.
class IWalkSoundPlayer : public IDisposable {
public:
    // Lets a group go when it ends.
    using GroupScope = std::unique_ptr<Finally>;

    virtual Task<> Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) = 0;
    virtual Task<GroupScope> LoadSoundGroup(WalkSoundGroupType inType, CancellationToken inToken) = 0;
    virtual void UnloadSoundGroup(WalkSoundGroupType inType) = 0;
    // Its group must have been loaded.
    virtual Ref<SimpleAudioComponent> PlaySE(WalkSeType inType) = 0;
    virtual Ref<SimpleAudioComponent> PlaySEWithLoop(WalkSeType inType) = 0;
    // Music of less weight doesn't take the place of what plays.
    virtual Task<> PlayBGM(int inBgmId, CancellationToken inToken) = 0;
    virtual Task<> PlayTimeSlotBGM(CancellationToken inToken) = 0;
    virtual void StopBGM() = 0;
    virtual void StopAllSE() = 0; // those of the whole game
};

}
