#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Api/Repository/Records/SallyApi.h"
#include "Scripts/Api/Repository/SallyApiRepository.h"
#include "Scripts/Common/PlayerState/Sortie/EventData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class Asset;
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

    virtual int SelectedFieldId() const = 0;
    virtual Task<bool> StartQuestVerify(CancellationToken inToken) { co_return true; }
    virtual void AddEventSallyParam(FormFields& ioFields) const { }
    virtual Shared<EventData> MakeEventData() const = 0; // still empty

    const Observable<Unit>& OnOpenPartyObservable() const { return m_onOpenPartySubject; }
    const Observable<Unit>& OnResumeObservable() const { return m_onResumeSubject; }

protected:
    virtual std::string orientationLink() const = 0;
    virtual Task<> openRewardList(CancellationToken inToken) { return {}; }

    Ref<EventPointItem> m_pointItem;

private:
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<DestroySwordIcon> m_destroySwordIcon;
    Ref<Text> m_durationText;
    Ref<Button> m_openPartyButton;
    OptionalRef<Button> m_resumeButton, m_rewardButton;
    Ref<EventItemContent> m_usefulTool;

    Subject<> m_onOpenPartySubject, m_onResumeSubject;
};

}
