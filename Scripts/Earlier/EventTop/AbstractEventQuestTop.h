#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Engine {
class AudioClip;
class Button;
}

namespace Morvek {

class Asset;
class EventQuestTopCommonContent;
class QuestTopPartyScrollController;

// The base of the events' tops on the earlier quest top. Each is the root of the view "QuestTopOld/ContentPrefab" in
// its event's folder, so that the screen needs to know none of them. It lies beside a panel that shows the selected
// field. Today's are AbstractQuestTopEvent.
class AbstractEventQuestTop : public Component {
    COMPONENT(AbstractEventQuestTop, Component)
public:
    struct Field {
        int FieldId;
        int LayerId = 0; // the field's own: 0
    };
    struct Host {
        const SallyApi::REvent& Event;
        QuestTopPartyScrollController& Parties;
        GameObject& Root;                  // active while the event's top is shown
        EventQuestTopCommonContent* Panel; // none for the raid, which has another
    };

    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) { }
    virtual void Initialize(const Host& inHost) { } // when all is loaded
    virtual void ShowTips() { }                     // after the fox's welcome

    // ---- A sortie, in this order.
    virtual std::string StartQuestInjuryMessage() const;
    virtual Task<bool> StartQuestVerify(CancellationToken inToken) { co_return true; }
    virtual Task<Ref<AudioClip>> LoadStartQuestVoice(int inLeaderSwordId, CancellationToken inToken)
    {
        co_return nullptr;
    }
    virtual void AddEventSallyParam(FormFields& ioFields) const { } // it may change those that are there

    const Observable<Field>& OnUpdateFieldObservable() const { return m_updateFieldSubject; }
    const Observable<int>& OnUpdateLayerIdObservable() const { return m_updateLayerSubject; }
    const Observable<Unit>& OnResumeObservable() const { return m_onResumeSubject; } // a party is out already

protected:
    // What the player has of the event's items: now, and after each purchase. The button opens the event's shop.
    void showItems(std::function<void()> inShow, const Ref<Button>& inShopButton);
    // What the fox says of that situation, if anything; then it is reported.
    static Task<> playMessageFox(std::vector<RInfoForGuide> inInfos, int inSituation, CancellationToken inToken);

    Subject<Field> m_updateFieldSubject;
    Subject<int> m_updateLayerSubject;
    Subject<> m_onResumeSubject;
};

}
