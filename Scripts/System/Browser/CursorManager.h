#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// Stands for the mouse cursor of the browser's page, which draws it itself.
class CursorManager final : public SingletonMonoBehaviour<CursorManager> {
    COMPONENT(CursorManager, Component)
};

}
