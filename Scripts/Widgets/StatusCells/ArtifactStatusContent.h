#pragma once

#include "Scripts/Widgets/StatusCells/StatusView.h"

namespace Morvek {

struct IArtifactParameters;

// The eight values of an artifact. View: UI/Status/ArtifactStatus.
class ArtifactStatusContent final : public Component {
    COMPONENT(ArtifactStatusContent, Component)
public:
    void SetData(const IArtifactParameters& inData);

private:
    StatusElement m_hp, m_atk, m_def, m_mobile, m_back, m_scout, m_hide, m_loyalties;
};

}
