/*
 * Names the tabs of the record book and carries the one to open on, with optional arguments for
 * its content.
 */
#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// The values also serve as indices of the contents, the header objects and the orientation links,
// so their order must agree.
enum class OrganizationTabType { Chart, Sword, Record, Album };

// The content that the record book opens on.
struct OrganizationSceneArguments final : SceneArguments {
    struct AbstractContentArguments : Counted { };

    explicit OrganizationSceneArguments(OrganizationTabType inInitTab,
                                        Shared<AbstractContentArguments> inContentArguments = {})
        : InitTab(inInitTab), ContentArguments(std::move(inContentArguments))
    {
    }

    const OrganizationTabType InitTab;
    const Shared<AbstractContentArguments> ContentArguments; // for its first activation
};

}
