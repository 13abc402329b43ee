/*
 * Declares the panel for the cost of a creation. It holds the create button but doesn't answer it:
 * the owner does that, and calls Show to fill the panel.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"
#include "Scripts/Scenes/Artifact/ArtifactCreateData.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class AsyncImage;
class BeforeAfterAmount;

// What the chosen kind takes, against what the player has. View: Artifact/CreateInfo.
class ArtifactCreateInfo final : public Component {
    COMPONENT(ArtifactCreateInfo, Component)

public:
    void Show(const ArtifactCreateData* inEntry, ArtifactSceneModel& ioModel); // none while nothing is chosen
    const Ref<Button>& CreateButton() const { return m_createButton; }

private:
    // One of the two is active after Show, depending on whether it got an entry.
    Ref<GameObject> m_selectedGO, m_emptyGO;
    Ref<AsyncImage> m_artifactImage, m_pieceImage, m_bindingAgentImage;
    Ref<Text> m_artifactNameText, m_pieceNameText, m_pieceNumText, m_bindingAgentNumText;
    Ref<BeforeAfterAmount> m_pieceAmount, m_bindingAgentAmount;
    Ref<Button> m_createButton;
};

}
