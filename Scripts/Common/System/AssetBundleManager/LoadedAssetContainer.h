/*
 * Keeps loaded assets by path for as long as a screen needs them, behind an interface through
 * which they are registered and dropped.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class ILoadedAssetContainer : public Counted {
public:
    virtual void RegisterAsset(const std::string& inAssetPath, Object& inAsset) = 0;
    virtual void Dispose() = 0;
};

// Holds the assets that one screen has loaded, by their paths.
class LoadedAssetContainer final : public ILoadedAssetContainer {
public:
    void Initialize() { }
    // A path registered again replaces the asset held before, without counting uses.
    void RegisterAsset(const std::string& inAssetPath, Object& inAsset) override { m_assets[inAssetPath] = &inAsset; }
    void Dispose() override { m_assets.clear(); }

private:
    std::map<std::string, Ref<Object>> m_assets;
};

}
