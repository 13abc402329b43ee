#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// So many of so many.
struct PossessionData {
    int Possession = 0;
    int Total = 0;
    std::string Unit; // empty: the view's own stays
};

class OrganizationPossessionInfoView final : public Component {
    COMPONENT(OrganizationPossessionInfoView, Component)
public:
    void SetInfoText(const PossessionData& inData) const;

    // Each row its own entry. There are as many of both.
    static void Fill(std::span<const Ref<OrganizationPossessionInfoView>> inRows,
                     std::span<const PossessionData> inData);

private:
    Ref<Text> m_possessionNumText;
    Ref<Text> m_totalNumText;
    Ref<Text> m_unitText;
};

}
