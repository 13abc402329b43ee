#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class Asset;
class MorvekCommonButton;
class QuestTopPartyScrollController;

// The base of an event's panel in the earlier quest top, and of the raid's.
class AbstractQuestTopContent : public Component {
    COMPONENT(AbstractQuestTopContent, Component)
public:
    // The parties are none on today's quest top.
    virtual void Initialize(int inFieldId, QuestTopPartyScrollController* inParties, const SallyApi::REvent& inEvent) {
    }
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList); // the event's title, in the player's language
    virtual void InvalidPartyViewScroll() { }
    virtual void ChangePartySelectToResumeButton() { }
    virtual void UpdateLevelIconByEventLayerId(int inLayerId) { }
    virtual void UpdateFieldInfo(int inFieldId) { }
    virtual void UpdateFieldInfo(int inFieldId, int inEventLayerId) { }

    const Observable<Unit>& BackButtonOnClickObservable() const;
    const Observable<Unit>& PartySelectButtonOnClickObservable() const;

protected:
    OptionalRef<Button> m_backButton; // where the screen has none
    Ref<Image> m_titleImage;
    Ref<Text> m_durationText;
    Ref<MorvekCommonButton> m_partySelectButton;
    Ref<Text> m_partySelectButtonText;
};

}
