#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItemData.h"

namespace Morvek {

class Asset;

// The part of an event's tab in which a field is chosen.
class AbstractQuestTopEventField : public Component {
    COMPONENT(AbstractQuestTopEventField, Component)
public:
    using Field = Shared<QuestTopEventFieldItemData>;

    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) { }
    virtual void Initialize(const SallyApi::REvent& inEvent) { }

    // During Initialize, and at each later choice.
    const Observable<Field>& OnSelectFieldObservable() const { return m_onSelectFieldSubject; }

protected:
    static void addItemIcons(std::vector<Asset>& ioAssetList); // of all the event's fields
    static std::string thumbnailPath(std::optional<int> inNumber = {});

    Subject<Field> m_onSelectFieldSubject;
};

}
