#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class ArtifactData;
class EquipBaseData;
class SwordBaseData;

using SwordBaseList = std::vector<Shared<SwordBaseData>>; // in a party, an empty slot is an empty entry
using EquipBaseList = std::vector<Shared<EquipBaseData>>;
using ArtifactList = std::vector<Shared<ArtifactData>>;

// The first record with that serial id, or none.
template<class Record>
Shared<Record> FindBySerialId(const std::vector<Shared<Record>>& inList, int inSerialId)
{
    const auto found = FindIf(inList, [=](const Shared<Record>& one) { return one && one->SerialId == inSerialId; });
    return found ? *found : Shared<Record>();
}

}
