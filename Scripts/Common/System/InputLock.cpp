/*
 * Adds one to the scene manager's wall mask count while it lives, so the mask stays up until
 * overlapping locks are gone.
 */
#include "Scripts/Common/System/InputLock.h"

#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

InputLock::InputLock() : m_sceneManager(MorvekSceneManager::Instance())
{
    if (m_sceneManager)
        m_sceneManager->SetWallMaskActive(true);
}

InputLock::~InputLock()
{
    if (m_sceneManager)
        m_sceneManager->SetWallMaskActive(false);
}

}
