/*
 * Switches the request icon on and off with the same place and pointer, and does nothing when
 * there is no scene manager.
 */
#include "Scripts/System/Requests/RequestSpinner.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

RequestSpinner::RequestSpinner() : m_sceneManager(MorvekSceneManager::Instance())
{
    if (m_sceneManager)
        m_sceneManager->SetActiveLoadingIcon(true, LoadingCallPlace::Request, this);
}

RequestSpinner::~RequestSpinner()
{
    if (m_sceneManager)
        m_sceneManager->SetActiveLoadingIcon(false, LoadingCallPlace::Request, this);
}

}
