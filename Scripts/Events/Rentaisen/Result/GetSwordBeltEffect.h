#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A band that runs across the screen before new swords are introduced. View: Effects/NewSwordBelt/GetSwordContent.
class GetSwordBeltEffect final : public Component {
    COMPONENT(GetSwordBeltEffect, Component)
public:
    Task<> StartEffect(CancellationToken inToken);

private:
    Ref<RectTransform> m_backgroundRT, m_textRT;
};

}
