/*
 * Shows the road pictures whose number is not above the current status. It remembers the status
 * last shown, so a caller can learn that more roads are due and choose when to reveal them.
 */
#include "Scripts/Events/Kofu/KofuTowerDefenseMapPath.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Events/Kofu/KofuData.h"

namespace Morvek {

VIEW(KofuTowerDefenseMapPath, m_mapPathGO)

void KofuTowerDefenseMapPath::Initialize(Shared<KofuData> inKofuData)
{
    m_kofuData = std::move(inKofuData);
    UpdateActiveStatus();
}

bool KofuTowerDefenseMapPath::IsUpdateActiveStatus() const
{
    return m_kofuData && m_kofuData->ActiveSquareStatus > m_currentActiveStatus;
}

void KofuTowerDefenseMapPath::UpdateActiveStatus() { show(m_kofuData->ActiveSquareStatus); }

void KofuTowerDefenseMapPath::show(int inStatus)
{
    m_currentActiveStatus = inStatus;
    // Status 1 shows the pictures named 0 and 1 and hides 2. A name that is no number counts as 0.
    for (GameObject* roads : m_mapPathGO->Children())
        roads->SetActive(Strings::ToInteger(roads->Name()).value_or(0) <= inStatus);
}

}
