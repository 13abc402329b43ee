#pragma once

namespace Morvek {

struct DropdownCategoryData {
    std::string Name;
    int CategoryId = 0;
};

// What one button of a dropdown offers, from top to bottom. A button without a list stands for the first entry.
struct DropdownData {
    std::string Name;
    std::vector<DropdownCategoryData> CategoryDataList;
};

}
