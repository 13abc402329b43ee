#pragma once

#include "Scripts/Scenes/Furniture/FurnitureCategory.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneArguments.h"

namespace Morvek {

// The fixed texts of the furniture screen. Empty where there is nothing to say.
class FurnitureTextModel {
public:
    static std::string GetCategoryName(FurnitureCategoryType inCategory);
    static std::string GetHeaderTitle(FurnitureTabType inTab);
    static std::string GetFurnitureEmptyText(FurnitureTabType inTab);
    static std::string GetFurnitureGetPopupTitle(FurnitureTabType inTab);
    static std::string GetFurnitureGetPopupMessage(FurnitureTabType inTab);
};

}
