/*
 * Keeps a loaded count against a total and hands the fraction to the callback, if there is one,
 * after each change.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManagerProgress.h"

namespace Morvek {

void AssetBundleManagerProgress::StartProgress(int inLoadTotal, Callback inProgressCallback)
{
    // At least 1, as Progress divides by it.
    m_total = float(std::max(inLoadTotal, 1));
    m_loaded = 0;
    m_progressCallback = std::move(inProgressCallback);
    m_isStarted = true;
    notify();
}

void AssetBundleManagerProgress::AddLoaded(int inLoaded)
{
    m_loaded = std::min(m_loaded + float(inLoaded), m_total);
    notify();
}

void AssetBundleManagerProgress::TotalAdd(int inLoadAdd)
{
    // The fraction can fall here: 5 of 10 becomes 5 of 20.
    m_total += float(inLoadAdd);
    notify();
}

void AssetBundleManagerProgress::Complete()
{
    m_isStarted = false;
    m_loaded = m_total;
    notify();
}

void AssetBundleManagerProgress::notify() const
{
    if (m_progressCallback)
        m_progressCallback(Progress());
}

}
