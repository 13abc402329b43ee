#pragma once

#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Common/WalkItemUsePopup.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkSparrowButtonComponent.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUISparrow.h"

namespace Morvek {

// What the sparrow's place in the top bar asks the server and the player, and what is heard of it. The companion itself
// changes only with the server's replies.
class TopUISparrowModel final : public Counted, public IDisposable {
public:
    explicit TopUISparrowModel(Shared<IServiceLocator> inServiceLocator) : m_serviceLocator(inServiceLocator) { }
    void Dispose() override;

    const Shared<IServiceLocator>& ServiceLocator() const { return m_serviceLocator; }
    Shared<const Morvek::SparrowData> SparrowData() const { return data().SparrowData(); }
    bool HasRemainingPin() const { return data().PinData()->RestPinActionCount > 0; }
    SparrowButtonMode GetButtonMode() const;

    Task<> LoadAsset(CancellationToken inToken);
    void PlaySparrowSe(WalkSeType inType);
    void StopEggPressingSe();
    bool CanPlaySe(WalkSeType inType) const; // nothing lands audibly behind a popup

    Task<WalkHatchApi> Hatch(CancellationToken inToken);
    Task<WalkRehatchableAPI> SendRehatchable(CancellationToken inToken);
    static RehatchableItemResult CheckRehatchableResponse(const WalkRehatchableAPI& inResponse);
    Task<WalkItemUsePopup::Result> OpenRehatchableItemPopup(CancellationToken inToken);
    Task<bool> OpenHatchConfirmPopup(CancellationToken inToken);
    Task<> OpenHatchResultPopup(CancellationToken inToken);
    Task<> PlayTutorial(CancellationToken inToken);

private:
    const IWalkData& data() const { return m_serviceLocator->Get<IWalkModel>().Data(); }

    Shared<IServiceLocator> m_serviceLocator;
    Ref<SimpleAudioComponent> m_simpleAudio; // of the pressed egg
    CancellationSource m_tokenSource;
};

}
