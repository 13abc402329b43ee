#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class Asset;
struct VoiceMaster;

// What a sword says in a story. A line whose row is missing is empty, one whose voice is missing is silent.
struct SwordLine {
    static std::string NameOf(int inSwordId);

    // Each takes name and text from the tables, and adds the voice from that folder to a list of requests. The line
    // must stay where it is until they have loaded.
    void AddAssetLoad(std::vector<Asset>& ioAssetList, std::string_view inFolder, int inSwordId, int inCategory);
    void AddAssetLoad(std::vector<Asset>& ioAssetList, std::string_view inFolder, int inSwordId,
                      const VoiceMaster* inRow);

    int SwordId = 0;
    std::string Name;
    std::string Message;
    Ref<AudioClip> Voice;
};

}
