#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Counts how far a download pass, a clearing or a load has come. The last one that starts it takes it over.
class AssetBundleManagerProgress {
public:
    using Callback = std::function<void(float)>; // from 0 to 1

    void StartProgress(int inLoadTotal, Callback inProgressCallback);
    void ToNext() { AddLoaded(1); }
    void AddLoaded(int inLoaded);
    void TotalAdd(int inLoadAdd);
    void Complete();

    float Progress() const { return m_loaded / m_total; }
    bool IsStarted() const { return m_isStarted; }

private:
    void notify() const;

    float m_total = 1;
    float m_loaded = 0;
    Callback m_progressCallback;
    bool m_isStarted = false;
};

}
