/*
 * Declares a component that one Initialize call fills, and whose warning colours a derived class
 * can change by overriding two virtual methods.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Castle/PartyApi.h"

namespace Engine {
class GameObject;
class Graphic;
class Text;
}

namespace Morvek {

class SwordHelper;

// One party with its leader, and whether it can come to help. View: UI/Quest/PartyStatusParts.
class PartyStatus : public Component {
    COMPONENT(PartyStatus, Component)
public:
    using ReasonType = GetSupportPartyInfoApi::ReasonType; // why it can't

    // inReason holds a ReasonType as a plain number; one outside the enum is shown like Other.
    void Initialize(GameObject& inThumbPrefab, PartyNumber inParty, bool inCanSupport, int inReason);

protected:
    // Asked for only when the party can't support and isn't empty.
    virtual Color m_noLeaderNoticeColor() const;
    virtual Color m_cannotSupportColor() const;

private:
    Ref<Text> m_partyNameText;
    Ref<SwordHelper> m_swordHelper;
    Ref<GameObject> m_noLeaderNoticeImage;
    Ref<Graphic> m_noLeaderNoticeFrameImage;
    Ref<Text> m_noLeaderNoticeText;
    Ref<Text> m_statusText;
};

}
