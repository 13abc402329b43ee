/*
 * Takes a hold on the scene manager's wall mask when made and releases it under the same holder
 * when destroyed.
 */
#include "Scripts/System/InputLock.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

InputLock::InputLock(std::source_location inHolder) : m_sceneManager(MorvekSceneManager::Instance()), m_holder(inHolder)
{
    if (m_sceneManager)
        m_sceneManager->SetWallMaskActive(true, m_holder);
}

InputLock::~InputLock()
{
    if (m_sceneManager)
        m_sceneManager->SetWallMaskActive(false, m_holder);
}

}
