#pragma once

namespace Morvek {

// What the cells of a list or a page show beside their icon areas. The last two fill a whole page.
enum class StatusEnum { None, SingleEquipment, SingleSword, FullRadarChart, FullConquestInfo };

}
