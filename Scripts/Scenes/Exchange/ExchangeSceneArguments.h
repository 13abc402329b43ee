#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

enum class LeftTabType { Walk, LimitedTime };           // the kind of seal
enum class TopTabType { Sword, UsefulTool, Furniture }; // the group of goods

struct ExchangeSceneArguments final : SceneArguments {
    struct AbstractContentArguments : Counted { };

    ExchangeSceneArguments(LeftTabType inInitLeftTab, TopTabType inInitTopTab,
                           Shared<AbstractContentArguments> inContentArguments = {})
        : InitLeftTab(inInitLeftTab), InitTopTab(inInitTopTab), ContentArguments(std::move(inContentArguments))
    {
    }

    const LeftTabType InitLeftTab;
    const TopTabType InitTopTab;
    const Shared<AbstractContentArguments> ContentArguments; // for the first activation of that panel
};

}
