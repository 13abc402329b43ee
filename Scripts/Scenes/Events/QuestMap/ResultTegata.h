#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class AbstractQuestMapTegata;
struct PartyGetTegataResultPartyInfoApi;

// The result on such a map: it offers to begin again for another pass.
class ResultTegata : public ResultEvent {
public:
    using ResultEvent::ResultEvent;

    Shared<ContinuePopupArguments> GetContinuePopupArguments() override;
    Task<bool> TegataUseConfirm(CancellationToken inToken) override;
    Task<> RestartMapProcess(CancellationToken inToken) override;

protected:
    // The party as it will set out again: nobody is beaten any more.
    static Task<PartyGetTegataResultPartyInfoApi> setStatusUI(CancellationToken inToken);
    static void updateResultPartyInfo(const PartyGetTegataResultPartyInfoApi& inReply);

private:
    static Shared<AbstractQuestMapTegata> map(); // none on the other map
};

}
