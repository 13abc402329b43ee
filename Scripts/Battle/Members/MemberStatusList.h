#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MemberStatus;
enum class Recovered;
class SwordInfo;

// The party in the earlier map's menu and in the surveys' panel there: a cell for each slot, which the view gives. Its
// swords are what ConfPartyStatusDataManager::GetPartySwordData gives.
class MemberStatusList final : public Component {
    COMPONENT(MemberStatusList, Component)
public:
    using Swords = std::vector<Shared<SwordInfo>>;

    void SetPartyMemberInfo(const Swords& inSwords);
    // Of all who have not fallen, at once.
    Task<> PlayRecovery(const Swords& inSwords, Recovered inWhat, CancellationToken inToken);

    std::vector<Ref<MemberStatus>> Member;

private:
    MemberStatus& cellOf(const SwordInfo& inSword) const;
};

}
