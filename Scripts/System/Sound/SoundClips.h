#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where the sounds that the manager looks for by itself come from: the game's bundles, or whatever a test has ready.
namespace SoundClips {
Task<Shared<AudioClip>> Load(std::string inPath, CancellationToken inToken);
// Lets go its bundle.
void Unload(const std::string& inPath);

using Source = std::function<Shared<AudioClip>(const std::string& inPath)>;
void SetSource(Source inSource);
}

}
