#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class Asset;

// Adds a line of the secretary to a list of requests. One that he lacks is left out: it would fail the whole load.
class SecretaryVoice {
public:
    using OnLoaded = std::function<void(Ref<AudioClip>)>;

    static void AddLoad(std::vector<Asset>& ioAssets, std::string_view inFolder, int inCategory, OnLoaded inOnLoaded,
                        int inType = 1);
    // The clip comes to stand there, which must outlive the loading.
    static void AddLoad(std::vector<Asset>& ioAssets, std::string_view inFolder, int inCategory,
                        Ref<AudioClip>& outVoice, int inType = 1)
    {
        AddLoad(ioAssets, inFolder, inCategory, [&outVoice](Ref<AudioClip> voice) { outVoice = voice; }, inType);
    }
};

}
