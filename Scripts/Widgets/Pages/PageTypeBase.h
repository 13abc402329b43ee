#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What a page is filled with.
struct PageDataBase {
    virtual ~PageDataBase() = default;
};

// One of the three pages of a paged view, or what a screen makes of it.
class PageTypeBase : public Component {
    COMPONENT(PageTypeBase, Component)
public:
    virtual void InitializePage() { }
    virtual void UpdateData(const PageDataBase& inData) { }
};

}
