#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class MemberStatus;
class SwordInfo;

// The party in the earlier map's menu and in the surveys' panel there: a cell for each slot, which the view gives. Its
// swords are what ConfPartyStatusDataManager::GetPartySwordData gives.
class MemberStatusList final : public Component {
    COMPONENT(MemberStatusList, Component)
public:
    using Swords = std::vector<Shared<SwordInfo>>;

    void SetPartyMemberInfo(const Swords& inSwords);
    Task<> PlayRecovery(const Swords& inSwords, CancellationToken inToken); // of all who have not fallen, at once

    std::vector<Ref<MemberStatus>> Member;

private:
    MemberStatus& cellOf(const SwordInfo& inSword) const;
};

}
