#pragma once

#include "Scripts/Earlier/EventTop/TegataContent.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class PartyStatus;
struct GetSupportPartyInfoApi;

// The passes of an event whose battles are defended for ten turns. One of its items calls other parties to help; which
// of them can, is shown with the question before the sortie.
class DefensiveBattleTegataContent : public TegataContent {
    COMPONENT(DefensiveBattleTegataContent, TegataContent)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const OrderedMap<int, int>& inPurchaseLimit) override;
    void SetSupportItemId(int inItemId) { m_supportItemId = inItemId; }

    const Observable<Unit>& OnOpenedStartQuestVerifyPopupObservable() const { return m_startQuestionOpened; }

protected:
    virtual void setEventAssetLoad(std::vector<Asset>& ioAssetList);
    bool m_hasAnyTegata() const override;
    std::string m_tegataName() const override;
    Task<> showStartQuestVerifyPopup(CancellationToken inToken) override;
    bool canStartQuest() const override; // help alone doesn't take the place of a pass

    Ref<GameObject> m_partyStatusPrefab;

private:
    void setPartyStatus(PartyNumber inParty, bool inCanSupport, int inReason);

    std::vector<Ref<GameObject>> m_leaderIconPos; // a place for each party, from the first
    Ref<GameObject> m_thumContentPrefab;
    std::map<PartyNumber, Ref<PartyStatus>> m_partyStatusDic;
    int m_supportItemId = 0;
    Subject<> m_startQuestionOpened;
};

}
