#pragma once

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/AbstractQuestTopEventField.h"

namespace Morvek {

// The base of the events' tabs. Each is the root of the view "QuestTop/EventContent" in its event's folder, so the
// quest top needs to know none of them. Nearly all derive from AbstractQuestTopFieldTab.
class AbstractQuestTopEvent : public Component {
    COMPONENT(AbstractQuestTopEvent, Component)
public:
    using Field = AbstractQuestTopEventField::Field;

    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) { }
    virtual void Initialize(const SallyApi::REvent& inEvent) { }
    virtual bool HasWelcome() const { return true; } // the fox speaks as the tab is first shown

    // ---- A sortie, in this order.
    virtual std::vector<int> GetRestrictSwordIds(int inFieldId) const { return {}; } // who may not go onto that field
    virtual Task<bool> StartQuestVerify(CancellationToken inToken) { co_return true; }
    virtual void AddEventSallyParam(FormFields& ioFields) const { } // it may change those that are there

    const Observable<Unit>& OnOpenPartyObservable() const { return m_onOpenPartySubject; }
    const Observable<Unit>& OnResumeObservable() const { return m_onResumeSubject; }
    const Observable<Field>& OnSelectFieldObservable() const { return m_onSelectFieldSubject; }

protected:
    Subject<> m_onOpenPartySubject, m_onResumeSubject;
    Subject<Field> m_onSelectFieldSubject;
};

}
