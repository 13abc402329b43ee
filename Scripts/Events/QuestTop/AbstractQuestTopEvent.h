#pragma once

#include "Scripts/Api/Repository/SallyApiRepository.h"
#include "Scripts/Common/PlayerState/Sortie/EventData.h"
#include "Scripts/Events/QuestTop/EventRewardListModel.h"
#include "Scripts/Events/QuestTop/Fields/AbstractQuestTopEventField.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class DestroySwordIcon;
class EventItemContent;
class EventPointItem;
class MorvekOrientationButton;

// The base of the events' tabs. Each is the root of the view "QuestTop/EventContent" in its event's folder, so the
// quest top needs to know none of them.
class AbstractQuestTopEvent : public Component {
    COMPONENT(AbstractQuestTopEvent, Component)
public:
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent);
    virtual void Initialize(const SallyApi::REvent& inEvent);

    // ---- A sortie, in this order.
    virtual std::vector<int> GetRestrictSwordIds(int inFieldId) const { return {}; } // who may not go onto that field
    virtual Task<bool> StartQuestVerify(CancellationToken inToken) { co_return true; }
    virtual void AddEventSallyParam(FormFields& ioFields) const { } // it may change those that are there
    virtual Shared<EventData> MakeEventData() const { return {}; }  // still empty

    const Observable<Unit>& OnOpenPartyObservable() const { return m_onOpenPartySubject; }
    const Observable<Unit>& OnResumeObservable() const { return m_onResumeSubject; }
    const Observable<AbstractQuestTopEventField::Field>& OnSelectFieldObservable() const
    {
        return m_field->OnSelectFieldObservable();
    }

protected:
    virtual std::string orientationLink() const = 0;
    virtual void onItemReceived(int inItemTypeFlags) { }

    Ref<AbstractQuestTopEventField> m_field;
    Ref<EventPointItem> m_pointItem;
    Ref<EventItemContent> m_usefulTool;
    Ref<Button> m_openPartyButton;
    OptionalRef<Button> m_resumeButton;

private:
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<DestroySwordIcon> m_destroySwordIcon;
    Ref<Text> m_durationText;
    OptionalRef<Button> m_rewardButton;

    EventRewardListModel m_rewardModel;
    Subject<> m_onOpenPartySubject, m_onResumeSubject;
};

}
