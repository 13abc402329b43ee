/*
 * Keeps one shared set of battle debug settings, tells whether the debug scene is current and
 * writes the settings' JSON text to a file for an effect.
 */
#include "Scripts/Debug/Battle/BattleDebugManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"

namespace Morvek {

VIEW(BattleDebugManager)

namespace {
Static<BattleDebugData> s_data;
}

BattleDebugData& BattleDebugData::Current() { return *s_data; }

bool BattleDebugData::IsDebugScene() { return Scenes::CurrentName() == SCENE_NAME; }

void BattleDebugData::CreateDebugJsonFileByEffect(const std::string& inEffectName) const
{
    // The path climbs out of the resources folder to a Battle folder beside it.
    const std::filesystem::path file = Resources::Folder() / "../Battle" / inEffectName / DebugFileName;
    if (!Files::Exists(file))
        Files::Write(file, DebugBattleJson);
}

}
