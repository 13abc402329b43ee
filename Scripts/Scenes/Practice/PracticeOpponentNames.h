#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

struct RPracticeSummary;

// Who an opponent is. Other players have typed these texts, so they are shown as they are.
class PracticeOpponentNames final : public Component {
    COMPONENT(PracticeOpponentNames, Component)

public:
    void Show(const RPracticeSummary& inOpponent);

private:
    Ref<Text> m_castleNameText, m_dorvanNameText, m_dorvanLevelText;
    Ref<Text> m_nameText; // of the secretary
};

}
